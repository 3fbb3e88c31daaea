/** Compares by the numbers: 3.10.0 is newer than 3.9.0. */
export const isNewer = (version: string, than: string): boolean => {
  const [one, other] = [version, than].map(text => text.split('.').map(part => Number.parseInt(part, 10) || 0)) as [
    number[],
    number[],
  ]
  for (let at = 0; at < Math.max(one.length, other.length); at++) {
    const difference = (one[at] ?? 0) - (other[at] ?? 0)
    if (difference) return difference > 0
  }
  return false
}
