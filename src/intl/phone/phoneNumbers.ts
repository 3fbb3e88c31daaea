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

/** Characters that people write between digits, and invisible ones that come with a copied number. */
const SEPARATORS = /[\s().\-/\u00ad\u200b-\u2015\u202a-\u202e\u2060-\u2069\u2212]/g

/** Removes separators and the given dialling prefix from a number that was typed, pasted or autofilled. */
export function nationalNumber(typed: string, countryCode = ''): string {
  // Chinese keyboards can also produce full-width digits and signs.
  const number = typed.normalize('NFKC').replace(SEPARATORS, '')
  if (!countryCode) return number
  const digits = countryCode.slice(1)
  const prefix = [countryCode, `00${digits}`].find(start => number.startsWith(start))
  if (prefix) return number.slice(prefix.length)
  // Without "+" or "00" the same digits may also be the beginning of the number itself.
  const rest = number.startsWith(digits) ? number.slice(digits.length) : ''
  return checkPhoneType({phone: rest, countryCode}) && !checkPhoneType({phone: number, countryCode}) ? rest : number
}

/** Undefined if the number is not valid under its prefix, or if the prefix is unknown. */
export function checkPhoneType({phone, countryCode}: Partial<PhoneNumber>): 'MOBILE' | 'LANDLINE' | undefined {
  const numbering = numberings.get(countryCode)
  // Only one space is allowed, for numbers written in two groups.
  const number = phone?.replace(/\s/, '') ?? ''
  if (numbering?.mobile.test(number)) return 'MOBILE'
  if (numbering?.landline?.test(number)) return 'LANDLINE'
  return undefined
}

/**
 * Adds the dialling prefix, unless the number already has one or is not valid under this one. A leading 0 is dropped,
 * since it is only dialled within the country.
 */
export function withCountryCode(phone: string, countryCode = ''): string {
  const number = phone.replace(SEPARATORS, '')
  return checkPhoneType({phone: number, countryCode}) ? countryCode + number.replace(/^0/, '') : number
}
