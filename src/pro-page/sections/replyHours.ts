/** The pro's average reply time in whole hours, at most 24; 0 if it is unknown or too short to count. */
export function replyHours(average: number | string | undefined | null): number {
  if (!average) return 0
  if (Number(average) >= 24) return 24
  // The back end may send a string, which is truncated, or a number, which is rounded.
  return Math.round(typeof average === 'string' ? parseInt(average, 10) : average) || 0
}
