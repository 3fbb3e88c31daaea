export interface PhoneNumber {
  /** The dialling prefix with its "+". */
  countryCode: string
  /** The national number. */
  phone: string
}

interface Numbering {
  mobile: RegExp
  landline?: RegExp
}

const numberings = new Map<string | undefined, Numbering>([
  ['+852', {mobile: /^[4-9]\d{7}$/, landline: /^[23]\d{7}$/}],
  ['+886', {mobile: /^0?9\d{8}$/, landline: /^0?[2-8]\d{7,8}$/}],
  ['+65', {mobile: /^[89]\d{7}$/}],
])

/** What stands between digits as people write them, and the unseen signs that come along with a copied number. */
const SEPARATORS = /[\s().\-/\u00ad\u200b-\u2015\u202a-\u202e\u2060-\u2069\u2212]/g

/** A number as it was typed, pasted or filled in by the phone, without what is no part of it under this prefix. */
export function nationalNumber(typed: string, countryCode = ''): string {
  // Chinese keyboards also write digits and signs as wide as their characters.
  const number = typed.normalize('NFKC').replace(SEPARATORS, '')
  if (!countryCode) return number
  const digits = countryCode.slice(1)
  const prefix = [countryCode, `00${digits}`].find(start => number.startsWith(start))
  if (prefix) return number.slice(prefix.length)
  // Without its sign it may as well be how the number itself begins.
  const rest = number.startsWith(digits) ? number.slice(digits.length) : ''
  return checkPhoneType({phone: rest, countryCode}) && !checkPhoneType({phone: number, countryCode}) ? rest : number
}

/** Nothing for a number that does not exist under its prefix, or under a prefix that we do not know. */
export function checkPhoneType({phone, countryCode}: Partial<PhoneNumber>): 'MOBILE' | 'LANDLINE' | undefined {
  const numbering = numberings.get(countryCode)
  // People write a number in two groups.
  const number = phone?.replace(/\s/, '') ?? ''
  if (numbering?.mobile.test(number)) return 'MOBILE'
  if (numbering?.landline?.test(number)) return 'LANDLINE'
  return undefined
}

/** As it is dialled from anywhere. One that names its country, or does not exist under this prefix, gets no other. */
export function withCountryCode(phone: string, countryCode = ''): string {
  const number = phone.replace(SEPARATORS, '')
  return checkPhoneType({phone: number, countryCode}) ? countryCode + number.replace(/^0/, '') : number
}
