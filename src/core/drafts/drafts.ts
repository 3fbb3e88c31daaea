import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {readJson} from '../requests/json'
import {sessionOwner} from '../session/owner'
import {BugReporter} from '../tracking/BugReporter'

const KEY = 'leftQuotes'
/** Most that were left half-way are never gone on with. */
const MOST = 20
/** By then nobody knows of them, and they would be saved unseen with something else. */
const LAST_MS = 7 * 24 * 60 * 60 * 1000

/** What was typed, by the names of the form's fields. */
export type Draft = Readonly<Record<string, unknown>>

interface LeftForms {
  userId: string
  /** The newest last. */
  drafts: [id: string, draft: Draft, keptAt: number][]
}

/** Nothing of other people. */
async function read(userId: string | undefined): Promise<LeftForms['drafts']> {
  const left = await readAll()
  return left && left.userId === userId ? left.drafts.filter(([, , keptAt]) => clock.now() - keptAt < LAST_MS) : []
}

const readAll = async () => readJson((await storage.get(KEY)) ?? '') as LeftForms | undefined

let work: Promise<unknown> = Promise.resolve()

/** One after another, since each change starts from what the one before has left. */
function inTurn<Result>(run: () => Promise<Result>): Promise<Result | undefined> {
  const done = work.then(run).catch((error: unknown) => void BugReporter.logError(error))
  work = done
  return done
}

/** Half-written forms, on the device: a phone may end the app over them. */
export const formDrafts = {
  find: (id: string): Promise<Draft | undefined> =>
    inTurn(async () => (await read(sessionOwner.get())).find(([known]) => known === id)?.[1]),

  /** Without a draft, what was kept goes. */
  keep: (id: string, draft?: Draft) =>
    inTurn(async () => {
      const userId = sessionOwner.get()
      const known = await read(userId)
      const others = known.filter(([other]) => other !== id)
      if (!userId || (!draft && others.length === known.length)) return
      const drafts = draft ? [...others, [id, draft, clock.now()] as const].slice(-MOST) : others
      await (drafts.length ? storage.set(KEY, JSON.stringify({userId, drafts})) : storage.remove(KEY))
    }),

  /** A pro whose session ended finds everything again, unless somebody else signs in on this phone. */
  belongTo: (userId: string) =>
    inTurn(async () => {
      const left = await readAll()
      if (left && left.userId !== userId) await storage.remove(KEY)
    }),

  /** Whoever signs out leaves nothing. */
  forget: () => inTurn(() => storage.remove(KEY)),
}
