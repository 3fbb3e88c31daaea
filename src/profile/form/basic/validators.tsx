import {FormattedMessage} from 'react-intl'
import type {Validator} from '@/Component/fields/validators'
import {clock} from '@/platform/clock'
import type {DistrictFormValue} from '../../formValues'
import {mapSavedDistrictValues} from '../districts/districtValues'

// Shared elements: the same error again causes no re-render.
const missing = <FormattedMessage id="profile.basicInfo.required" defaultMessage="必須填寫" />
const noYear = <FormattedMessage id="profile.basicInfo.validYear" defaultMessage="請輸入年份" />

const EARLIEST_YEAR = 1900

const isBlank = (value: unknown) => !value || (typeof value === 'string' && !value.trim())

export const required: Validator = value => (isBlank(value) ? missing : undefined)

export const serviceDetailRequired: Validator = value =>
  Array.isArray(value) && !value.every(isBlank) ? undefined : missing

export const districtRequired: Validator = value =>
  mapSavedDistrictValues((value || undefined) as DistrictFormValue | undefined).length ? undefined : missing

export const isValidYear: Validator = value => {
  const year = parseInt(String(value ?? ''), 10)
  return year >= EARLIEST_YEAR && year <= new Date(clock.now()).getFullYear() ? undefined : noYear
}
