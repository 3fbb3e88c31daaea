interface Run {
  text?: unknown
}

const lookOf = ({text: _text, ...look}: Run) => JSON.stringify(look)

/**
 * The pieces of a list item, with an empty one for each line break. Older documents have no separator between the
 * paragraphs of an item. There, neighbouring pieces of the same style are paragraphs: within a line, styles differ.
 */
export const itemLines = <Piece extends Run>(runs: readonly Piece[]): (Piece | {text: ''})[] =>
  runs.flatMap((run, i) => {
    const former = runs[i - 1]
    return former?.text && run.text && lookOf(former) === lookOf(run) ? [{text: ''}, run] : [run]
  })
