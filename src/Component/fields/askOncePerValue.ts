/**
 * For fields whose value the back end has to judge. A form checks all of its fields whenever one of them changes; a value
 * that is being asked about, or was answered, is not sent again: what was free may be the person's own by now. A failed
 * question is.
 */
export function askOncePerValue<Value extends string | object, Answer>(ask: (value: Value) => Promise<Answer>) {
  const answers = new Map<string, Answer | Promise<Answer>>()

  return (value: Value): Answer | Promise<Answer> => {
    const key = JSON.stringify(value)
    if (answers.has(key)) return answers.get(key) as Answer | Promise<Answer>
    const answer = ask(value)
    answers.set(key, answer)
    answer.then(
      known => answers.set(key, known),
      () => answers.delete(key),
    )
    return answer
  }
}
