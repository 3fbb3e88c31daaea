/** The pro's average reply time in whole hours: 24 if it is longer, 0 if it is unknown. */
export function replyHours(average: number | string | undefined | null): number {
  if (!average || Number(average) >= 24) return average ? 24 : 0
  // The back end may send a string, which is truncated, or a number, which is rounded.
  return Math.round(typeof average === 'string' ? parseInt(average, 10) : average) || 0
}
