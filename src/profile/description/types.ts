import type {Ref} from 'react'
import type {EditorDocument} from './format'

/** Fewer characters are no introduction: the form's field then holds nothing. */
export const SHORTEST_INTRODUCTION = 50

/** What a host may ask of the open editor. */
export interface DescriptionHandle {
  /** Hands what stands in the editor to the form's field, however the keyboard was left. Resolves when it is there. */
  complete: () => Promise<void>
  /** Whether anything was written since the editor opened. */
  isChanged: () => boolean
}

/** The screen's body on which an introduction is written; it stands inside a form. */
export interface DescriptionProps {
  ref?: Ref<DescriptionHandle>
  textLimit?: number
  fieldName?: string
  /** Sent with the text to be rewritten. */
  categoryLabel?: string
  initialContent?: EditorDocument
  /** Told whenever the text becomes long enough to be kept, or too short. */
  onReadyChange?: (isLongEnough: boolean) => void
}
