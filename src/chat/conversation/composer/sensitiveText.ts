// Spaces may separate groups of digits. Every match begins and ends at a word boundary, so the patterns with a "+"
// match only directly after a letter or a digit.
const patterns = [
  String.raw`\+852\s*\d{1,4}\s*\d{3}\s*\d{3}`,
  String.raw`\d{3}\s*\d{4}`,
  String.raw`\d{4}\s*\d{4}`,
  String.raw`\+86\s*\d{1,4}\s*\d{3}\s*\d{4}`,
  String.raw`\d{3}\s*\d{8}`,
  String.raw`[A-Za-z0-9._%+-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,}`,
]
const sensitive = new RegExp(String.raw`\b(?:${patterns.join('|')})\b`)

/** Whether a text seems to contain a phone number or an e-mail address. */
export const checkHasSensitiveMessage = (text: string): boolean => sensitive.test(text)
