import {Extension, Mark} from '@tiptap/core'
import {ListItem} from '@tiptap/extension-list'
import type {Node} from '@tiptap/pm/model'
import {Plugin, PluginKey} from '@tiptap/pm/state'
import type {EditorState, Transaction} from '@tiptap/pm/state'

/** A text's font is a class of its span; a new one takes the place of the former. */
const font = (name: string) =>
  Mark.create({
    name,
    group: 'font',
    excludes: 'font',
    parseHTML: () => [{tag: `span.${name}`}],
    renderHTML: () => ['span', {class: name}, 0],
  })

export const FontHeadingExtension = font('headline3')
export const FontSubtitleExtension = font('headline4')
export const FontCaptionExtension = font('caption')

/** What is stored knows no list within a list. */
export const FlatListItem = ListItem.extend({
  content: 'paragraph+',
  addKeyboardShortcuts() {
    return {...this.parent?.(), Tab: () => false}
  },
})

/** The points of an inner list follow the one that held them. */
function flattenLists(body: HTMLElement) {
  for (const list of [...body.querySelectorAll(':is(ul, ol) :is(ul, ol)')].reverse()) {
    const holder = list.parentElement?.closest('li, ul, ol')
    if (holder?.matches('li')) holder.after(...list.children)
    else list.after(...list.children)
    list.remove()
  }
}

/** Each row becomes a line. A table that holds others is only a page's frame. */
function openTables(body: HTMLElement) {
  for (const table of [...body.querySelectorAll('table')].filter(({innerHTML}) => !innerHTML.includes('<table'))) {
    table.replaceWith(
      ...[...table.rows].map(({cells}) => {
        const line = document.createElement('p')
        for (const cell of cells) {
          for (const block of cell.querySelectorAll('p, div, br')) block.replaceWith(...block.childNodes, ' ')
          if (cell.textContent.trim() || cell.querySelector('img')) line.append(...cell.childNodes, ' ')
        }
        return line
      }),
    )
  }
}

/** What is pasted in the form that a stored text can have. Of pictures only those stay that others can see, too. */
export function storable(html: string): string {
  const {body} = new DOMParser().parseFromString(html, 'text/html')
  flattenLists(body)
  openTables(body)
  for (const picture of body.querySelectorAll('img:not([src^="https:" i])')) picture.remove()
  return body.innerHTML
}

const lengthBetween = (doc: Node, from: number, to: number) => doc.textBetween(from, to, undefined, ' ').length
export const lengthOf = (doc: Node): number => lengthBetween(doc, 0, doc.content.size)

/** Where the sign begins in which the place lies: an emoji may be many characters long. */
const signStart = (text: string, at: number): number =>
  'Segmenter' in Intl
    ? (new Intl.Segmenter().segment(text).containing(at)?.index ?? at)
    : at - Number(/[\uDC00-\uDFFF]/.test(text.charAt(at)))

/** Takes away what stands before the place, as many characters as are too many. */
function cutBefore(transaction: Transaction, end: number, excess: number) {
  const {doc} = transaction
  let start = end
  // Between two paragraphs lie places without a character.
  for (let missing = excess; missing > 0 && start > 0; missing = excess - lengthBetween(doc, start, end)) {
    start = Math.max(0, start - missing)
  }
  const {parent, parentOffset} = doc.resolve(start)
  const text = parent.isTextblock ? parent.textBetween(0, parent.content.size, undefined, ' ') : ''
  return transaction.deleteRange(start - parentOffset + signStart(text, parentOffset), end)
}

interface CounterStorage {
  /** Cuts a word that is still being put together, for those who want the text at once. */
  trim: () => void
  /** How much the text may still grow; below nothing only while a word is being put together. */
  room: () => number
}

declare module '@tiptap/core' {
  interface Storage {
    counter: CounterStorage
  }
}

/** A text that came in longer than the limit has room to put a longer word in the place of another. */
const ROOM_FOR_WORD = 20
const longestOf = (length: number, limit: number) => (length > limit ? length + ROOM_FOR_WORD : limit)

/**
 * Refuses what would make the text longer than the limit. A paste keeps what fits of it; a text that came in longer can
 * be written over, but hardly grow. Letters that are still being put together to a Chinese character count
 * once they are done.
 */
export const CounterExtension = Extension.create<{limit: number}, CounterStorage>({
  name: 'counter',
  addOptions: () => ({limit: 0}),
  addStorage: () => ({trim: () => {}, room: () => Infinity}),
  addProseMirrorPlugins() {
    const {limit} = this.options
    if (!limit) return []
    const {editor} = this
    const longest = new PluginKey<number>('counter')
    let isComposing = false
    let isDone: ReturnType<typeof setTimeout>
    const excessOf = (doc: Node, state: EditorState) => lengthOf(doc) - (longest.getState(state) ?? limit)
    const trim = () => {
      if (editor.isDestroyed || !isComposing) return
      const {state, view} = editor
      const excess = excessOf(state.doc, state)
      if (excess > 0) view.dispatch(cutBefore(state.tr, state.selection.head, excess))
    }
    this.storage.trim = trim
    this.storage.room = () => -excessOf(editor.state.doc, editor.state)
    return [
      new Plugin({
        key: longest,
        state: {init: (_, {doc}) => longestOf(lengthOf(doc), limit), apply: (_, length) => length},
        filterTransaction: (transaction, state) => {
          if (!transaction.docChanged || isComposing) return true
          const excess = excessOf(transaction.doc, state)
          if (excess <= 0) return true
          if (!transaction.getMeta('paste')) return false
          cutBefore(transaction, transaction.selection.head, excess)
          return excessOf(transaction.doc, state) <= 0
        },
        props: {
          handleDOMEvents: {
            compositionstart: () => {
              clearTimeout(isDone)
              isComposing = true
            },
            // The character reaches the document a moment later.
            compositionend: () => {
              isDone = setTimeout(() => {
                trim()
                isComposing = false
              }, 50)
            },
          },
        },
      }),
    ]
  },
})
