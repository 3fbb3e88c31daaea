const numbersOf = (version: string) => version.split('.').map(part => Number.parseInt(part, 10) || 0)

/** Compares by the numbers: 3.10.0 is newer than 3.9.0. */
export const isNewer = (version: string, than: string): boolean => {
  const [candidate, reference] = [numbersOf(version), numbersOf(than)]
  for (let index = 0; index < Math.max(candidate.length, reference.length); index++) {
    const difference = (candidate[index] ?? 0) - (reference[index] ?? 0)
    if (difference) return difference > 0
  }
  return false
}
