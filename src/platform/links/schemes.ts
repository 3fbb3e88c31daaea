/** Schemes that run scripts, read local data or reach into other apps. */
const refused = new Set([
  'javascript',
  'vbscript',
  'data',
  'file',
  'filesystem',
  'content',
  'blob',
  'about',
  'intent',
  'android-app',
  'view-source',
  'jar',
])

/** The scheme in lower case, if any. Ignores blanks and control characters, as phones and browsers do. */
export const schemeOf = (address: string): string | undefined =>
  // eslint-disable-next-line no-control-regex -- exactly these characters hide a scheme
  /^([a-z][a-z0-9+.-]*):/i.exec(address.replace(/[\u0000-\u0020\u007f-\u00a0]/g, ''))?.[1]?.toLowerCase()

/** Whether an address may be handed to the phone, wherever it came from. */
export const isSafeAddress = (address: string): boolean => {
  const scheme = schemeOf(address)
  return scheme !== undefined && !refused.has(scheme)
}

export const isWebAddress = (address: string): boolean => /^https?$/.test(schemeOf(address) ?? '')
