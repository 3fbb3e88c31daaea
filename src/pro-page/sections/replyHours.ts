/** Whole hours until the pro usually answers: 24 for longer, 0 for unknown. */
export function replyHours(average: number | string | undefined | null): number {
  if (!average || Number(average) >= 24) return average ? 24 : 0
  // The back end cuts a text's fraction and rounds a number's.
  return Math.round(typeof average === 'string' ? parseInt(average, 10) : average) || 0
}
