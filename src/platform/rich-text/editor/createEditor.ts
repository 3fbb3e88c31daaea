import {Editor} from '@tiptap/core'
import type {JSONContent} from '@tiptap/core'
import {Bold} from '@tiptap/extension-bold'
import {Document} from '@tiptap/extension-document'
import {HardBreak} from '@tiptap/extension-hard-break'
import {Image} from '@tiptap/extension-image'
import {BulletList, ListKeymap, OrderedList} from '@tiptap/extension-list'
import {Paragraph} from '@tiptap/extension-paragraph'
import {Strike} from '@tiptap/extension-strike'
import {Text} from '@tiptap/extension-text'
import {Underline} from '@tiptap/extension-underline'
import {Placeholder, UndoRedo} from '@tiptap/extensions'
import {formats} from '../types'
import type {EditorCommand, EditorNode, EditorSettings, EditorState, Format} from '../types'
import {
  CounterExtension,
  FlatListItem,
  FontCaptionExtension,
  FontHeadingExtension,
  FontSubtitleExtension,
  lengthOf,
  toStorableHtml,
} from './extensions'
import {editorStyles} from './styles'

/** Without a paragraph there would be no place for the placeholder or the cursor. */
const emptyContent: EditorNode[] = [{type: 'paragraph'}]
// The editor accepts `marks: null`, but its types do not.
const contentOf = (content: EditorNode[]) =>
  ({type: 'doc', content: content.length ? content : emptyContent}) as JSONContent

/** The editor itself, used in the browser's page and in the one that phones show in a web view. */
export function createEditor(
  element: HTMLElement,
  settings: EditorSettings,
  title: string,
  onState: (state: EditorState) => void,
) {
  const style = document.createElement('style')
  style.textContent = editorStyles
  element.append(style)

  const editor = new Editor({
    element,
    injectCSS: false,
    content: settings.initialContent && contentOf(settings.initialContent.content),
    editorProps: {
      attributes: {
        class: 'vako-editor',
        role: 'textbox',
        'aria-multiline': 'true',
        'aria-label': title,
        'aria-placeholder': settings.placeholder,
      },
      transformPastedHTML: toStorableHtml,
    },
    extensions: [
      Document,
      Paragraph,
      Text,
      HardBreak,
      Bold,
      Underline,
      Strike,
      BulletList,
      OrderedList,
      FlatListItem,
      ListKeymap,
      Image,
      UndoRedo,
      FontHeadingExtension,
      FontSubtitleExtension,
      FontCaptionExtension,
      CounterExtension.configure({limit: settings.textLimit}),
      Placeholder.configure({placeholder: settings.placeholder}),
    ],
    onTransaction: () => reportState(),
  })

  const toggle = (format: Format, chain = editor.chain()) =>
    format === 'bulletList'
      ? chain.toggleBulletList()
      : format === 'orderedList'
        ? chain.toggleOrderedList()
        : chain.toggleMark(format)
  const reportState = () => {
    const can = editor.can()
    const {from, to} = editor.state.selection
    onState({
      isFocused: editor.isFocused,
      canUndo: can.undo(),
      canRedo: can.redo(),
      active: formats.filter(format => editor.isActive(format)),
      possible: formats.filter(format => toggle(format, can.chain()).run()),
      selection: {from, to},
      wordCount: lengthOf(editor.state.doc),
      isFull: editor.storage.counter.room() <= 0,
    })
  }

  reportState()

  return {
    run(command: EditorCommand) {
      switch (command.type) {
        case 'undo':
          return editor.commands.undo()
        case 'redo':
          return editor.commands.redo()
        case 'blur':
          return editor.commands.blur()
        case 'focus':
          return editor.commands.focus(command.at)
        case 'toggle':
          return toggle(command.format, editor.chain().focus()).run()
        case 'select':
          return editor.commands.setTextSelection(command)
        case 'setContent':
          return editor.commands.setContent(contentOf(command.content))
      }
    },
    getContent: (): EditorNode[] => {
      editor.storage.counter.trim()
      return editor.getJSON().content as EditorNode[]
    },
    /** Like `getContent`, but does not shorten a word that is being composed; undefined while the text is too long. */
    peekContent: () => (editor.storage.counter.room() < 0 ? undefined : (editor.getJSON().content as EditorNode[])),
    /** Call it when the space for the editor has become smaller. */
    showCaret: () => {
      if (editor.isFocused) editor.commands.scrollIntoView()
    },
    destroy: () => {
      editor.destroy()
      style.remove()
    },
  }
}
