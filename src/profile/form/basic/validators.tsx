import {FormattedMessage} from 'react-intl'
import type {Validator} from '@/Component/fields/validators'
import {clock} from '@/platform/clock'

// One element each: the same error twice redraws nothing.
const missing = <FormattedMessage id="profile.basicInfo.required" defaultMessage="必須填寫" />
const noYear = <FormattedMessage id="profile.basicInfo.validYear" defaultMessage="請輸入年份" />

const EARLIEST_YEAR = 1900

export const required: Validator = value => (value ? undefined : missing)

export const serviceDetailRequired: Validator = value =>
  Array.isArray(value) && value.some(Boolean) ? undefined : missing

export const isValidYear: Validator = value => {
  const year = parseInt(String(value ?? ''), 10)
  return year >= EARLIEST_YEAR && year <= new Date(clock.now()).getFullYear() ? undefined : noYear
}
