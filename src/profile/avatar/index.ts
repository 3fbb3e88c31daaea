/** The picture of a pro or of a profile, with the way to a new one. An entry of its own, for the screens that change one. */
export {UserAvatarUploader} from './UserAvatarUploader'
