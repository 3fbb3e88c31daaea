/** A piece of text in one style. All its other fields, such as `bold`, are styles. */
interface TextLeaf {
  text?: unknown
}

const styleOf = ({text: _text, ...style}: TextLeaf) => JSON.stringify(style)

/**
 * The leaves of a list item, with an empty one for each line break. Older documents have no separator between the
 * paragraphs of an item. There, neighbouring leaves of the same style are paragraphs: within a line, styles differ.
 */
export const itemLines = <Leaf extends TextLeaf>(leaves: readonly Leaf[]): (Leaf | {text: ''})[] =>
  leaves.flatMap((leaf, i) => {
    const previous = leaves[i - 1]
    const isNewParagraph = previous?.text && leaf.text && styleOf(previous) === styleOf(leaf)
    return isNewParagraph ? [{text: ''}, leaf] : [leaf]
  })
