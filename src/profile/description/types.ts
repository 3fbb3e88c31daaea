import type {Ref} from 'react'
import type {EditorDocument} from './format'

/** In characters. While the text is shorter, the form's field is empty. */
export const MIN_INTRODUCTION_LENGTH = 50

/** What the surrounding screen can call on the open editor. */
export interface DescriptionHandle {
  /** Copies the editor's text to the form's field, even if the pro is still typing. Resolves when it is there. */
  complete: () => Promise<void>
  /** Whether anything was written since the editor opened. */
  isChanged: () => boolean
}

/** Props of `Description`, which has to be inside a form. */
export interface DescriptionProps {
  ref?: Ref<DescriptionHandle>
  textLimit?: number
  fieldName?: string
  /** Sent to the AI along with the text. */
  categoryLabel?: string
  initialContent?: EditorDocument
  /** Called with whether the text is long enough to be accepted: at first, and whenever that changes. */
  onReadyChange?: (isLongEnough: boolean) => void
}
