import type {ProfileId} from '@/profile'
import type {PageContext} from '../requests'

export interface GalleryParams extends PageContext {
  proId: ProfileId
  isHomeCare?: boolean
  /** The pressed picture: its index on the page, and its address. With an address the viewer opens at once. */
  index?: number
  initialImage?: string
}
