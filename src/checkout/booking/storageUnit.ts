import {defineMessages} from 'react-intl'
import type {IntlShape} from 'react-intl'
import {readJson} from '@/core'

const units = defineMessages({
  month: {id: 'storeHelper.unitLabel.month', defaultMessage: '個月'},
  day: {id: 'storeHelper.unitLabel.day', defaultMessage: '日'},
  year: {id: 'storeHelper.unitLabel.year', defaultMessage: '年'},
})

/** In what a storage's time is counted; nothing where the booking does not say. */
export function storageUnit(extraData: string | undefined, {formatMessage}: IntlShape): string {
  const {unit = ''} = (readJson(extraData ?? '') ?? {}) as {unit?: string}
  return Object.hasOwn(units, unit) ? formatMessage(units[unit as keyof typeof units]) : ''
}
