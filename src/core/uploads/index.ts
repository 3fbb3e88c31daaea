/** Separate from the core's main index, so that only screens with uploads load the pickers. */
export {FileUploader} from './FileUploader'
export type {SelectedFile} from './FileUploader'
export {pickingFailure, tooManyPhotos, unreadableFile} from './texts'
export {useOverlay} from './useOverlay'
