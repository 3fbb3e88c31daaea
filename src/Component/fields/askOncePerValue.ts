/**
 * For fields whose value the back end has to judge. A form checks all of its fields whenever one of them
 * changes; a value that is being asked about, or was answered, is not sent again. A failed question is.
 */
export function askOncePerValue<Value extends string | object, Answer>(ask: (value: Value) => Promise<Answer>) {
  interface Question {key: string; answer: Answer | Promise<Answer>}
  let last: Question | undefined

  return (value: Value): Answer | Promise<Answer> => {
    const key = JSON.stringify(value)
    if (last?.key === key) return last.answer
    const question: Question = {
      key,
      answer: ask(value).then(
        answer => question.answer = answer,
        (error: unknown) => {
          if (last === question) last = undefined
          throw error
        },
      ),
    }
    last = question
    return question.answer
  }
}
