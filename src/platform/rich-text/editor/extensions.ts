import {Extension, Mark} from '@tiptap/core'
import {Plugin, PluginKey} from '@tiptap/pm/state'
import type {Node} from '@tiptap/pm/model'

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

export const lengthOf = (doc: Node): number => doc.textBetween(0, doc.content.size, undefined, ' ').length

/**
 * Refuses what would make the text longer than the limit. A paste keeps what fits of it; a text that came in longer
 * can only shrink. Letters that are still being put together to a Chinese character count once they are done.
 */
export const CounterExtension = Extension.create<{limit: number}>({
  name: 'counter',
  addOptions: () => ({limit: 0}),
  addProseMirrorPlugins() {
    const {limit} = this.options
    if (!limit) return []
    const {editor} = this
    let lengthBefore: number | undefined
    const trim = () => {
      if (editor.isDestroyed) return
      const longest = Math.max(limit, lengthBefore ?? 0)
      lengthBefore = undefined
      const {state, view} = editor
      const excess = lengthOf(state.doc) - longest
      const {head} = state.selection
      if (excess > 0) view.dispatch(state.tr.delete(Math.max(0, head - excess), head))
    }
    return [new Plugin({
      key: new PluginKey('counter'),
      filterTransaction: (transaction, state) => {
        if (!transaction.docChanged || lengthBefore !== undefined) return true
        const [before, after] = [lengthOf(state.doc), lengthOf(transaction.doc)]
        if (after <= Math.max(limit, before)) return true
        if (before > limit || !transaction.getMeta('paste')) return false
        const {pos} = transaction.selection.$head
        transaction.deleteRange(pos - (after - limit), pos)
        return lengthOf(transaction.doc) <= limit
      },
      props: {
        handleDOMEvents: {
          compositionstart: view => { lengthBefore = lengthOf(view.state.doc) },
          // The character reaches the document a moment later.
          compositionend: () => void setTimeout(trim, 50),
        },
      },
    })]
  },
})
