export interface PhoneNumber {
  /** The dialling prefix with its "+". */
  countryCode: string
  /** The national number. */
  phone: string
}

interface Numbering {mobile: RegExp; landline?: RegExp}

const numberings = new Map<string | undefined, Numbering>([
  ['+852', {mobile: /^[4-9]\d{7}$/, landline: /^[23]\d{7}$/}],
  ['+886', {mobile: /^0?9\d{8}$/, landline: /^0?[2-8]\d{7,8}$/}],
  ['+65', {mobile: /^[89]\d{7}$/}],
])

/** What stands between digits as people write them, and the signs of direction that come along with a copied number. */
const SEPARATORS = /[\s\-\u2010-\u2015\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** A number as it was typed, pasted or filled in by the phone, without what is no part of it under this prefix. */
export function nationalNumber(typed: string, countryCode?: string): string {
  const number = typed.replace(SEPARATORS, '')
  return countryCode && number.startsWith(countryCode) ? number.slice(countryCode.length) : number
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
