/** What a list reads of an odd record: without a key, day or type the record still comes to its row, which is left out if it must. */
export const orNothing =
  <Args extends unknown[], Result>(read: (...args: Args) => Result) =>
  (...args: Args) => {
    try {
      return read(...args)
    } catch {
      // The row itself reports what is wrong with its record.
      return undefined as Result
    }
  }
