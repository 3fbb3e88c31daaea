import {orUndefined} from '@/Component/lists/orUndefined'

/** The heading of a day, or one of the items below it. */
export type DayRow<Item> = {day: string; item?: Item}

/** Groups items by day, in the order in which the days first appear. */
export function dayRows<Item>(items: readonly Item[], dayOf: (item: Item) => string | undefined): DayRow<Item>[] {
  const groups = new Map<string, DayRow<Item>[]>()
  const safeDayOf = orUndefined(dayOf)
  for (const item of items) {
    const day = safeDayOf(item) ?? ''
    const rows = groups.get(day) ?? [{day}]
    rows.push({day, item})
    groups.set(day, rows)
  }
  return [...groups.values()].flat()
}
