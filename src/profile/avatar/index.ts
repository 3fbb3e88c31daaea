/** The avatar of a pro or a profile, with a way to replace it. A separate entry point for the screens that edit one. */
export {UserAvatarUploader} from './UserAvatarUploader'
