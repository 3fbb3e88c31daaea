import {orNothing} from '@/Component/lists/orNothing'

/** A day's title, or one of the items that stand under it. */
export type DayRow<Item> = {day: string; item?: Item}

/** Items under the titles of their days, in the order in which the days first come up. */
export function dayRows<Item>(items: readonly Item[], dayOf: (item: Item) => string | undefined): DayRow<Item>[] {
  const groups = new Map<string, DayRow<Item>[]>()
  const knownDayOf = orNothing(dayOf)
  for (const item of items) {
    const day = knownDayOf(item) ?? ''
    const rows = groups.get(day) ?? [{day}]
    rows.push({day, item})
    groups.set(day, rows)
  }
  return [...groups.values()].flat()
}
