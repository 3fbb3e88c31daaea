import {FormattedMessage} from 'react-intl'
import type {Validator} from '@/Component/fields/validators'

const cardLength = <FormattedMessage id="newPayoutCard.cardLength" defaultMessage="請輸入9-12位銀行户口數字" />
const latinOnly = <FormattedMessage id="newPayoutCard.englishOnly" defaultMessage="只能輸入英文" />

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** Removes the separators with which banks print account numbers: 123-456789-833. */
export const digitsOf = (accountNumber: string) => accountNumber.replace(/[\s_-]/g, '')

export const validateCardNumber: Validator = value =>
  /^[0-9]{9,12}$/.test(digitsOf(textOf(value))) ? undefined : cardLength

/** For the holder's name, which banks need in Latin letters. */
export const englishOnly: Validator = value => (/^[A-Za-z0-9_ ]*$/.test(textOf(value)) ? undefined : latinOnly)
