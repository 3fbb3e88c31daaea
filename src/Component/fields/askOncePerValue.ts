/**
 * For fields that the back end validates, such as an e-mail address. A form validates all of its fields whenever one of
 * them changes, so each value is sent only once, unless the request failed. The first answer is kept, since an address
 * that was free then may have been taken by this very pro.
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
