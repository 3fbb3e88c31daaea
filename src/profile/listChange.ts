import type {PromotionPlanEntry, ProMedia} from './requests'

/** What a person did to a list: how it was shown, and what was made of that. */
export interface ListChange<Item> {
  former: readonly Item[]
  next: readonly Item[]
  /** Sent before, and maybe arrived without an answer: what is not in `next` any more has to go. */
  tried?: readonly Item[]
}

/**
 * Does the same to the list as it is by now. The back end takes only whole lists: what came from elsewhere since it was
 * shown must stay, and what went must not come back.
 */
function withListChange<Item>(
  now: readonly Item[],
  {former, next, tried = []}: ListChange<Item>,
  keyOf: (item: Item) => string,
): Item[] {
  const before = new Set(former.map(keyOf))
  const after = new Set(next.map(keyOf))
  const present = new Set(now.map(keyOf))
  const own = new Set([...before, ...tried.map(keyOf)])
  const list = [
    ...now.filter(item => after.has(keyOf(item)) || !own.has(keyOf(item))),
    ...next.filter(item => !before.has(keyOf(item)) && !present.has(keyOf(item))),
  ]
  const order = [...after]
  const unsorted = [...[...before].filter(key => after.has(key)), ...order.filter(key => !before.has(key))]
  if (order.every((key, at) => key === unsorted[at])) return list
  const placeOf = (item: Item) => (after.has(keyOf(item)) ? order.indexOf(keyOf(item)) : order.length)
  return list.sort((one, other) => placeOf(one) - placeOf(other))
}

export type MediaChange = ListChange<ProMedia>

/** A profile's photos after a change; captions are part of it. */
export function withMediaChange(now: readonly ProMedia[], change: MediaChange): ProMedia[] {
  const {former, next, tried = []} = change
  const own = [...former, ...next, ...tried]
  // The back end may know a photo that was added here by an id of its own.
  const keyOf = ({id, mediaUrl}: ProMedia) =>
    own.some(media => media.id === id) ? id : (own.find(media => media.mediaUrl === mediaUrl)?.id ?? id)
  return withListChange(now, change, keyOf).map(media => {
    const key = keyOf(media)
    const before = former.find(({id}) => id === key)
    const after = next.find(({id}) => id === key)
    const isSame = !after || after.subject === media.subject || (before && before.subject === after.subject)
    return isSame ? media : {...media, subject: after.subject}
  })
}

export type PlanChange = ListChange<PromotionPlanEntry>

/** Plans have no ids: their words tell one from another, and their places those that say the same. */
const withKeys = (plans: readonly PromotionPlanEntry[] = []) => {
  const texts = plans.map(({name, detail, price}) =>
    JSON.stringify([name, detail, price].map(part => String(part).trim())),
  )
  return plans.map((plan, at) => ({
    plan,
    key: `${texts.slice(0, at).filter(text => text === texts[at]).length} ${texts[at]}`,
  }))
}

export const withPlanChange = (
  now: readonly PromotionPlanEntry[],
  {former, next, tried}: PlanChange,
): PromotionPlanEntry[] =>
  withListChange(
    withKeys(now),
    {former: withKeys(former), next: withKeys(next), tried: withKeys(tried)},
    ({key}) => key,
  ).map(({plan}) => plan)

/** Tells lists apart that people would tell apart. */
export const textOfMedias = (medias: readonly ProMedia[]) =>
  JSON.stringify(medias.map(({id, subject}) => [id, subject || '']))
