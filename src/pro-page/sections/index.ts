/** The pieces of the public page that other screens show too. Apart from the feature's index, which the first screen loads. */
export {BulletList} from './BulletList'
export {Block, TagRow, Tags, ValueRow} from './ServiceMethodSection'
export {LinkRows} from './SocialMediaSection'

export {mapImagesForViewer, stillOf} from '../gallery/media'
export {usePictureViewer} from '../usePictureViewer'
export {ReviewList} from '../reviews/ReviewList'
export {ReviewSectionV2} from '../reviews/ReviewSectionV2'
