import type {Validator} from '@/Component/fields/validators'
import {composeValidators} from '@/Component/fields/validators'
import {amountOf} from './amount'
import {invalidPrice, invalidUnit} from './texts'

export const checkPrice: Validator = value => ((amountOf(value) ?? 0) > 0 ? undefined : invalidPrice)

const minPriceIn = (values: object | undefined) => amountOf((values as {minPrice?: unknown} | undefined)?.minPrice)

/** The upper end of a range must be higher than the lower one. */
const checkMinPrice: Validator = (value, allValues) => {
  const [min, max] = [minPriceIn(allValues), amountOf(value)]
  return min !== undefined && max !== undefined && min < max ? undefined : invalidPrice
}

export const checkMaxPrice = composeValidators(checkPrice, checkMinPrice)

export const priceUnitRequired: Validator = value => (value ? undefined : invalidUnit)
