/** Column widths of a header. English titles need most of it on a small phone. */
export const wideTitle = {left: 1, center: 5, right: 1}
