import type {Ref} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import type {EditorDocument, EditorNode} from './document'

export type * from './document'

/** Formats that can be toggled for the selected text. The last three are fonts, of which a text has one at most. */
export const formats = [
  'bold',
  'underline',
  'strike',
  'bulletList',
  'orderedList',
  'headline3',
  'headline4',
  'caption',
] as const
export type Format = (typeof formats)[number]

export type EditorCommand =
  | {type: 'undo' | 'redo' | 'blur'}
  | {type: 'focus'; at?: 'end'}
  | {type: 'toggle'; format: Format}
  | {type: 'select'; from: number; to: number}
  /** Refused when it is longer than the limit. */
  | {type: 'setContent'; content: EditorNode[]}

export interface EditorState {
  isFocused: boolean
  canUndo: boolean
  canRedo: boolean
  /** Formats that are on at the selection. */
  active: Format[]
  /** Formats that can be toggled there. */
  possible: Format[]
  selection: {from: number; to: number}
  /** Characters; a picture and a line break are one each. */
  wordCount: number
  /** There is no room left, not even for a picture. */
  isFull: boolean
}

export interface EditorSettings {
  /** In characters; 0 means no limit. */
  textLimit: number
  placeholder: string
  initialContent?: EditorDocument
}

export interface RichTextHandle {
  run(command: EditorCommand): void
  /** Null if the editor has not loaded yet or was unmounted. */
  getContent(): Promise<EditorNode[] | null>
}

/** Put the editor's buttons into `EditorTools`: pressing them there leaves the focus in the text. */
export interface RichTextProps {
  ref?: Ref<RichTextHandle>
  /** Read once. */
  settings: EditorSettings
  /** After every change, and when the editor is ready. */
  onState: (state: EditorState) => void
  /** Read by screen readers. */
  title: string
  style?: StyleProp<ViewStyle>
}
