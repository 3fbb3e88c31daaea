import type {CardDetails} from './types'

export interface EnteredCard {
  number: string
  expiry: string
  cvc: string
}

const digitsOf = (text: string) => text.replace(/\D/g, '')

const brands: [prefix: RegExp, name: string][] = [
  [/^4/, 'Visa'],
  [/^(5[1-5]|2[2-7])/, 'MasterCard'],
  [/^3[47]/, 'American Express'],
  [/^62/, 'UnionPay'],
]
export const brandOf = (number: string) => brands.find(([prefix]) => prefix.test(number))?.[1] ?? 'Unknown'

const isAmex = (number: string) => brandOf(number) === 'American Express'
const lengthOf = (number: string) => (isAmex(number) ? 15 : 16)

/** The Luhn check: the last digit of a card number is a checksum of the others. */
const isLuhnValid = (number: string) => {
  const total = [...number].reverse().reduce((sum, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1)
    return sum + (value > 9 ? value - 9 : value)
  }, 0)
  return total % 10 === 0
}

export const formatNumber = (text: string) => {
  const number = digitsOf(text)
  return number.slice(0, lengthOf(number)).replace(/(\d{4})(?=\d)/g, '$1 ')
}

export const formatExpiry = (text: string) => {
  const digits = digitsOf(text)
  const expiry = (/^[2-9]/.test(digits) ? `0${digits}` : digits).slice(0, 4)
  return expiry.length > 2 ? `${expiry.slice(0, 2)}/${expiry.slice(2)}` : expiry
}

export const formatCvc = (text: string, number: string) => digitsOf(text).slice(0, isAmex(number) ? 4 : 3)

export const expiryOf = (expiry: string) => ({
  expMonth: Number(expiry.slice(0, 2)),
  expYear: 2000 + Number(expiry.slice(3)),
})

const isCurrent = (expiry: string, now: Date) => {
  const {expMonth, expYear} = expiryOf(expiry)
  return expMonth >= 1 && expMonth <= 12 && new Date(expYear, expMonth) > now
}

export function detailsOf({number, expiry, cvc}: EnteredCard, now: Date): CardDetails {
  const digits = digitsOf(number)
  const validityOf = (isComplete: boolean, isValid: boolean) =>
    !isComplete ? 'Incomplete' : isValid ? 'Valid' : 'Invalid'
  const details = {
    validNumber: validityOf(digits.length === lengthOf(digits), isLuhnValid(digits)),
    validExpiryDate: validityOf(expiry.length === 5, isCurrent(expiry, now)),
    validCVC: validityOf(cvc.length === (isAmex(digits) ? 4 : 3), true),
  } as const
  return {...details, complete: Object.values(details).every(validity => validity === 'Valid')}
}
