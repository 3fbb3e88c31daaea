import type {World} from './kit'
import {localTime} from './kit'
import type {SentQuote} from './seeds/leads'
import type {Purse} from './seeds/wallet'
import {words} from './words'
import type {Words} from './words'

/** What quotes, bills and the wallet have in common. */

export const purseOf = (world: World, userId: string): Purse =>
  (world.data.wallet.purses[userId] ??= {credits: 0, freeCredits: 0})

/** Credits come, or go when `credit` is negative; the coin history tells of it. */
export const moveCredits = (world: World, userId: string, credit: number, comment: Words): void => {
  if (!credit) return
  const purse = purseOf(world, userId)
  purse.credits += credit
  purse.freeCredits = Math.min(purse.freeCredits, purse.credits)
  world.data.wallet.moves.unshift({
    id: `C9${1000 + world.nextId('move')}`,
    ownerId: userId,
    date: localTime(),
    comment,
    credit,
  })
}

/** A customer whom the marketplace found for the pro costs credits at the pro's first step: a message, a new price. */
export const payForMatch = (world: World, userId: string, quote: SentQuote | undefined): void => {
  if (quote?.status !== 'WAIT_FOR_PRO' || !quote.assistMatch) return
  quote.status = 'QUOTED'
  const cost = world.data.leads.requests[quote.requestId]?.requireCredit ?? 0
  moveCredits(world, userId, -cost, words('聯繫客戶', 'Customer contacted'))
}
