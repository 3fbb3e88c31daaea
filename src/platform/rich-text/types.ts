import type {Ref} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import type {EditorDocument, EditorNode} from './document'

export type * from './document'

/** What can be switched on and off for the selected text. Of the last three, the fonts, a text has one at most. */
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
  /** On at the selection. */
  active: Format[]
  /** What could be switched there. */
  possible: Format[]
  selection: {from: number; to: number}
  /** Characters; a picture and a line break are one each. */
  wordCount: number
  /** Not even a picture fits in. */
  isFull: boolean
}

export interface EditorSettings {
  /** In characters; 0 is none. */
  textLimit: number
  placeholder: string
  initialContent?: EditorDocument
}

export interface RichTextHandle {
  run(command: EditorCommand): void
  /** Null when the editor has gone, or never came. */
  getContent(): Promise<EditorNode[] | null>
}

/** Exported as `RichText`; beside it `EditorTools`, whose buttons leave the text its focus. */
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
