/** For other features. Not exported by `@/pro-page`, which is loaded when the app starts. */
export {BulletList} from './BulletList'
export {Block, TagRow, Tags, ValueRow} from './ServiceMethodSection'
export {LinkRows} from './SocialMediaSection'

export {mapImagesForViewer, thumbnailUrlOf} from '../gallery/media'
export {usePictureViewer} from '../usePictureViewer'
export {ReviewList} from '../reviews/ReviewList'
export {ReviewSectionV2} from '../reviews/ReviewSectionV2'
