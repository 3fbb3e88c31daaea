/**
 * For functions with which the list itself reads its records, such as `keyExtractor`: if one fails on a malformed
 * record, its result is undefined.
 */
export const orUndefined =
  <Args extends unknown[], Result>(read: (...args: Args) => Result) =>
  (...args: Args) => {
    try {
      return read(...args)
    } catch {
      // Not reported here: if the record cannot be shown, its row reports that.
      return undefined as Result
    }
  }
