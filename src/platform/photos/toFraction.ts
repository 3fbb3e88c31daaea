/** Converts to a quality from 0 to 1; some callers use 0 to 100. */
export const toFraction = (quality: number) => (quality > 1 ? quality / 100 : quality)
