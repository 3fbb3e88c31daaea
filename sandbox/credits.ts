/** The pro's credits: shared by quotes, bills and the wallet. */
import type {World} from './kit'
import {localTime} from './kit'
import type {SentQuote} from './seeds/leads'
import type {Purse} from './seeds/wallet'
import {bilingual} from './bilingual'
import type {BilingualText} from './bilingual'

export const purseOf = (world: World, userId: string): Purse =>
  (world.data.wallet.purses[userId] ??= {credits: 0, freeCredits: 0})

/** Adds credits, or takes them if negative, and records that in the coin history. */
export const moveCredits = (world: World, userId: string, credit: number, comment: BilingualText): void => {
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

/** Charges for a customer found by the marketplace, at the pro's first message, phone request or new price. */
export const payForMatch = (world: World, userId: string, quote: SentQuote | undefined): void => {
  if (quote?.status !== 'WAIT_FOR_PRO' || !quote.assistMatch) return
  quote.status = 'QUOTED'
  const cost = world.data.leads.requests[quote.requestId]?.requireCredit ?? 0
  moveCredits(world, userId, -cost, bilingual('聯繫客戶', 'Customer contacted'))
}
