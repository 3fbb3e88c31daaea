/** An entry of its own: only screens with something to upload load the pickers. */
export {FileUploader} from './FileUploader'
export type {SelectedFile} from './FileUploader'
export {pickingFailure, tooManyPhotos, unreadableFile} from './texts'
export {useOverlay} from './useOverlay'
