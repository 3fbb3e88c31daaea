import type {PriceUnit, PriceValues} from '@/leads'
import type {ProfileId, SupplierItem} from '../../requests'

/** A price item in a form. The amount is in dollars, as typed. */
export interface PriceItemValues extends PriceValues {
  id?: ProfileId
  subject?: string
  description?: string
}

export function valuesOfItem(item: SupplierItem | undefined): PriceItemValues {
  // The defaults of the price fields. Without them, a form that nobody has touched would count as changed.
  if (!item) return {priceType: 'FIXED', priceUnit: 'CLASS'}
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

type PriceItemData = Partial<Record<'subject' | 'description' | 'unit', string> & {price: number}>

/** What is saved: without price and unit the price is open to discussion. */
export function dataOfItem({
  subject,
  description,
  priceType,
  price,
  priceUnit,
  priceInfo,
}: PriceItemValues): PriceItemData {
  const words = {subject: subject?.trim(), description: description?.trim()}
  if (priceType === 'NMI') return words
  return {
    ...words,
    price: Math.round(Number(price) * 100),
    unit: priceUnit === 'OTHER' ? priceInfo?.trim() : priceUnit,
  }
}

const UNITS: readonly string[] = ['CLASS', 'FEET', 'TIME', 'HOUR', 'DAY', 'WEEK'] satisfies PriceUnit[]

/** The label of a unit comes from the back end, so it is copied from another item with that unit, if there is one. */
function unitOf(unit: string | undefined, items: readonly SupplierItem[]): SupplierItem['unit'] {
  if (!unit) return undefined
  if (!UNITS.includes(unit)) return {value: 'OTHER', label: unit}
  return items.find(item => item.unit?.value === unit)?.unit ?? {value: unit, label: ''}
}

/** Builds the item that was saved as `data`, for when the profile can't be re-fetched. */
export function itemOf(id: ProfileId, data: Record<string, unknown>, items: readonly SupplierItem[]): SupplierItem {
  const {subject = '', description, price, unit} = data as PriceItemData
  return {id, subject, description, price, priceType: price === undefined ? 'NMI' : 'FIXED', unit: unitOf(unit, items)}
}

/** Whether a stored item equals the data to be sent. */
export const isSameItem = (item: SupplierItem, data: object): boolean =>
  JSON.stringify(dataOfItem(valuesOfItem(item))) === JSON.stringify(data)

/** Whether an amount has no fractions of a cent. */
export const hasWholeCents = (price: string | undefined): boolean => !price || /^\d*\.?\d{0,2}$/.test(price)
