import type {PromotionPlanEntry, ProMedia} from './requests'

/** The pro's change to a list: the items as they were shown, and as the pro wants them. */
export interface ListChange<Item> {
  former: readonly Item[]
  next: readonly Item[]
  /** Items of earlier saves that got no reply and may have been stored. Those that are not in `next` are removed. */
  tried?: readonly Item[]
}

/**
 * Applies the change to the current list. The back end takes only complete lists, so this must keep what was added
 * elsewhere since the list was shown, and not bring back what was deleted there.
 */
function withListChange<Item>(
  current: readonly Item[],
  {former, next, tried = []}: ListChange<Item>,
  keyOf: (item: Item) => string,
): Item[] {
  const formerKeys = new Set(former.map(keyOf))
  const nextKeys = new Set(next.map(keyOf))
  const currentKeys = new Set(current.map(keyOf))
  const triedKeys = new Set(tried.map(keyOf))
  const isRemoved = (key: string) => !nextKeys.has(key) && (formerKeys.has(key) || triedKeys.has(key))
  const isAdded = (key: string) => !formerKeys.has(key) && !currentKeys.has(key)
  const list = [...current.filter(item => !isRemoved(keyOf(item))), ...next.filter(item => isAdded(keyOf(item)))]

  const order = [...nextKeys]
  /** The order that results if the pro only adds and removes items. */
  const unsortedOrder = [
    ...[...formerKeys].filter(key => nextKeys.has(key)),
    ...order.filter(key => !formerKeys.has(key)),
  ]
  const hasSorted = order.some((key, index) => key !== unsortedOrder[index])
  if (!hasSorted) return list
  // Items that were added elsewhere come last.
  const positionOf = (item: Item) => (nextKeys.has(keyOf(item)) ? order.indexOf(keyOf(item)) : order.length)
  return list.sort((a, b) => positionOf(a) - positionOf(b))
}

export type MediaChange = ListChange<ProMedia>

/** A profile's photos after a change, which may include their captions. */
export function withMediaChange(current: readonly ProMedia[], change: MediaChange): ProMedia[] {
  const {former, next, tried = []} = change
  const mediasInChange = [...former, ...next, ...tried]
  // The back end may have given a new photo another id, so it is also recognised by its URL.
  const keyOf = ({id, mediaUrl}: ProMedia) =>
    mediasInChange.some(media => media.id === id)
      ? id
      : (mediasInChange.find(media => media.mediaUrl === mediaUrl)?.id ?? id)
  return withListChange(current, change, keyOf).map(media => {
    const key = keyOf(media)
    const before = former.find(({id}) => id === key)
    const after = next.find(({id}) => id === key)
    const keepsCaption = !after || after.subject === media.subject || (before && before.subject === after.subject)
    return keepsCaption ? media : {...media, subject: after.subject}
  })
}

export type PlanChange = ListChange<PromotionPlanEntry>

/** Plans have no ids, so their texts identify them. Equal ones are numbered. */
const withKeys = (plans: readonly PromotionPlanEntry[] = []) => {
  const texts = plans.map(({name, detail, price}) =>
    JSON.stringify([name, detail, price].map(part => String(part).trim())),
  )
  return plans.map((plan, index) => ({
    plan,
    key: `${texts.slice(0, index).filter(text => text === texts[index]).length} ${texts[index]}`,
  }))
}

export const withPlanChange = (
  current: readonly PromotionPlanEntry[],
  {former, next, tried}: PlanChange,
): PromotionPlanEntry[] =>
  withListChange(
    withKeys(current),
    {former: withKeys(former), next: withKeys(next), tried: withKeys(tried)},
    ({key}) => key,
  ).map(({plan}) => plan)

/** A key to compare lists of photos by: their ids, captions and order. */
export const keyOfMedias = (medias: readonly ProMedia[]) =>
  JSON.stringify(medias.map(({id, subject}) => [id, subject || '']))
