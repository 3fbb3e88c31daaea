import {priceOf} from '@/leads'
import type {PriceValues} from '@/leads'
import type {PriceUpdate} from '../requests'

export {priceValuesOf} from '@/leads'
export type {PriceValues} from '@/leads'

export const priceUpdateOf = (values: PriceValues, quoteId: string): PriceUpdate => ({...priceOf(values), quoteId})
