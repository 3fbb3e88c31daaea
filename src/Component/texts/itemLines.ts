interface Run {
  text?: unknown
}

const lookOf = ({text: _text, ...look}: Run) => JSON.stringify(look)

/**
 * The pieces of a list's item, an empty one for each line break. Older texts hold the paragraphs of an item without
 * anything between them; pieces of one line differ in their look.
 */
export const itemLines = <Piece extends Run>(runs: readonly Piece[]): (Piece | {text: ''})[] =>
  runs.flatMap((run, i) => {
    const former = runs[i - 1]
    return former?.text && run.text && lookOf(former) === lookOf(run) ? [{text: ''}, run] : [run]
  })
