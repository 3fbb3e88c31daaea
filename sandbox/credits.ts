import type {World} from './kit'
import {localTime} from './kit'
import type {Purse} from './seeds/wallet'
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
  world.data.wallet.moves.unshift({id: `C9${1000 + world.nextId('move')}`, ownerId: userId, date: localTime(), comment, credit})
}
