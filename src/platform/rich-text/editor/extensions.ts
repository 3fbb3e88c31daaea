import {Extension, Mark} from '@tiptap/core'
import {ListItem} from '@tiptap/extension-list'
import type {Node} from '@tiptap/pm/model'
import {Plugin, PluginKey} from '@tiptap/pm/state'
import type {Transaction} from '@tiptap/pm/state'

/** A text's font is a class of its span; a new one takes the place of the former. */
const font = (name: string) => Mark.create({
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
export function flattenLists(html: string): string {
  const {body} = new DOMParser().parseFromString(html, 'text/html')
  for (const list of [...body.querySelectorAll(':is(ul, ol) :is(ul, ol)')].reverse()) {
    const holder = list.parentElement?.closest('li, ul, ol')
    if (holder?.matches('li')) holder.after(...list.children)
    else list.after(...list.children)
    list.remove()
  }
  return body.innerHTML
}

const lengthBetween = (doc: Node, from: number, to: number) => doc.textBetween(from, to, undefined, ' ').length
export const lengthOf = (doc: Node): number => lengthBetween(doc, 0, doc.content.size)

/** Where the sign begins in which the place lies: an emoji may be many characters long. */
const signStart = (text: string, at: number): number =>
  'Segmenter' in Intl
    ? new Intl.Segmenter().segment(text).containing(at)?.index ?? at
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
}

declare module '@tiptap/core' {
  interface Storage {
    counter: CounterStorage
  }
}

/**
 * Refuses what would make the text longer than the limit. A paste keeps what fits of it; a text that came in longer
 * can only shrink. Letters that are still being put together to a Chinese character count once they are done.
 */
export const CounterExtension = Extension.create<{limit: number}, CounterStorage>({
  name: 'counter',
  addOptions: () => ({limit: 0}),
  addStorage: () => ({trim: () => {}}),
  addProseMirrorPlugins() {
    const {limit} = this.options
    if (!limit) return []
    const {editor} = this
    let lengthBefore: number | undefined
    let isDone: ReturnType<typeof setTimeout>
    const trim = () => {
      if (editor.isDestroyed || lengthBefore === undefined) return
      const {state, view} = editor
      const excess = lengthOf(state.doc) - Math.max(limit, lengthBefore)
      if (excess > 0) view.dispatch(cutBefore(state.tr, state.selection.head, excess))
    }
    this.storage.trim = trim
    return [new Plugin({
      key: new PluginKey('counter'),
      filterTransaction: (transaction, state) => {
        if (!transaction.docChanged || lengthBefore !== undefined) return true
        const [before, after] = [lengthOf(state.doc), lengthOf(transaction.doc)]
        if (after <= Math.max(limit, before)) return true
        if (before > limit || !transaction.getMeta('paste')) return false
        cutBefore(transaction, transaction.selection.head, after - limit)
        return lengthOf(transaction.doc) <= limit
      },
      props: {
        handleDOMEvents: {
          compositionstart: view => {
            clearTimeout(isDone)
            lengthBefore ??= lengthOf(view.state.doc)
          },
          // The character reaches the document a moment later.
          compositionend: () => {
            isDone = setTimeout(() => {
              trim()
              lengthBefore = undefined
            }, 50)
          },
        },
      },
    })]
  },
})
