import {Extension, Mark} from '@tiptap/core'
import {ListItem} from '@tiptap/extension-list'
import type {Node} from '@tiptap/pm/model'
import {Plugin, PluginKey} from '@tiptap/pm/state'
import type {EditorState, Transaction} from '@tiptap/pm/state'

/** A font is a class of a span. Text has one font at most: a new one replaces the previous one. */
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

/** The stored format has no nested lists. */
export const FlatListItem = ListItem.extend({
  content: 'paragraph+',
  addKeyboardShortcuts() {
    return {...this.parent?.(), Tab: () => false}
  },
})

/** Moves the items of a nested list behind the item that contained it. */
function flattenLists(body: HTMLElement) {
  for (const list of [...body.querySelectorAll(':is(ul, ol) :is(ul, ol)')].reverse()) {
    const holder = list.parentElement?.closest('li, ul, ol')
    if (holder?.matches('li')) holder.after(...list.children)
    else list.after(...list.children)
    list.remove()
  }
}

/** Turns table rows into lines. Tables that contain other tables are skipped: they only serve the page's layout. */
function flattenTables(body: HTMLElement) {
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

/** Adapts pasted HTML to the stored format. Removes pictures without an HTTPS URL, which customers could not load. */
export function toStorableHtml(html: string): string {
  const {body} = new DOMParser().parseFromString(html, 'text/html')
  flattenLists(body)
  flattenTables(body)
  for (const picture of body.querySelectorAll('img:not([src^="https:" i])')) picture.remove()
  return body.innerHTML
}

const lengthBetween = (doc: Node, from: number, to: number) => doc.textBetween(from, to, undefined, ' ').length
export const lengthOf = (doc: Node): number => lengthBetween(doc, 0, doc.content.size)

/** Start of the visible character at this position: an emoji may be many characters long. */
const characterStart = (text: string, position: number): number =>
  'Segmenter' in Intl
    ? (new Intl.Segmenter().segment(text).containing(position)?.index ?? position)
    : position - Number(/[\uDC00-\uDFFF]/.test(text.charAt(position)))

/** Deletes the last `excess` characters before `end`. */
function cutBefore(transaction: Transaction, end: number, excess: number) {
  const {doc} = transaction
  let start = end
  // Positions between two paragraphs hold no character, so one step may be too short.
  for (let missing = excess; missing > 0 && start > 0; missing = excess - lengthBetween(doc, start, end)) {
    start = Math.max(0, start - missing)
  }
  const {parent, parentOffset} = doc.resolve(start)
  const text = parent.isTextblock ? parent.textBetween(0, parent.content.size, undefined, ' ') : ''
  return transaction.deleteRange(start - parentOffset + characterStart(text, parentOffset), end)
}

interface CounterStorage {
  /** Shortens a word that is still being composed, for callers that need the text right now. */
  trim: () => void
  /** How many characters still fit; negative only while a word is being composed. */
  room: () => number
}

declare module '@tiptap/core' {
  interface Storage {
    counter: CounterStorage
  }
}

/** How much a text already over the limit may grow, so that a word can be replaced by a longer one. */
const ROOM_FOR_WORD = 20
const maxLengthOf = (length: number, limit: number) => (length > limit ? length + ROOM_FOR_WORD : limit)

/**
 * Rejects changes that would make the text longer than the limit, and cuts a paste to what fits. A text that was
 * already longer can be edited, but hardly grow. Letters that are being composed into a Chinese character count only
 * once it is finished.
 */
export const CounterExtension = Extension.create<{limit: number}, CounterStorage>({
  name: 'counter',
  addOptions: () => ({limit: 0}),
  addStorage: () => ({trim: () => {}, room: () => Infinity}),
  addProseMirrorPlugins() {
    const {limit} = this.options
    if (!limit) return []
    const {editor} = this
    const maxLength = new PluginKey<number>('counter')
    let isComposing = false
    let compositionTimer: ReturnType<typeof setTimeout>
    const excessOf = (doc: Node, state: EditorState) => lengthOf(doc) - (maxLength.getState(state) ?? limit)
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
        key: maxLength,
        state: {init: (_, {doc}) => maxLengthOf(lengthOf(doc), limit), apply: (_, length) => length},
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
              clearTimeout(compositionTimer)
              isComposing = true
            },
            // The character reaches the document a moment later.
            compositionend: () => {
              compositionTimer = setTimeout(() => {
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
