import {AsyncLocalStorage} from 'node:async_hooks'
import type {World} from './kit'

type Timed = Pick<World, 'ahead'>

const servedWorld = new AsyncLocalStorage<Timed>()

/** The time in the world being served. Browser tests set it, so that none depends on the real date. */
export const now = (): number => Date.now() + (servedWorld.getStore()?.ahead ?? 0)

export const withClockOf = <Result>(world: Timed, work: () => Result): Result => servedWorld.run(world, work)
