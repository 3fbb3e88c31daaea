import type {PriceUnit, PriceValues} from '@/leads'
import type {ProfileId, SupplierItem} from '../../requests'

/** What a form holds of a price item; the amount in whole dollars, as typed. */
export interface PriceItemValues extends PriceValues {
  id?: ProfileId
  subject?: string
  description?: string
}

export function valuesOfItem(item: SupplierItem | undefined): PriceItemValues {
  if (!item) return {}
  const {id, subject, description, priceType = 'FIXED', price, unit} = item
  return {
    id,
    subject,
    description,
    priceType,
    price: price ? String(price / 100) : undefined,
    priceUnit: unit?.value as PriceUnit | undefined,
    priceInfo: unit?.value === 'OTHER' ? unit.label : '',
  }
}

/** What is saved: without price and unit the price is open to discussion. */
export function dataOfItem({subject, description, priceType, price, priceUnit, priceInfo}: PriceItemValues) {
  if (priceType === 'NMI') return {subject, description}
  return {
    subject,
    description,
    price: Math.round(Number(price) * 100),
    unit: priceUnit === 'OTHER' ? priceInfo : priceUnit,
  }
}

/** Nobody can pay a part of a cent. */
export const hasWholeCents = (price: string | undefined): boolean => !price || /^\d*\.?\d{0,2}$/.test(price)
