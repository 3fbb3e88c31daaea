import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {readJson} from '../requests/json'
import {sessionOwner} from '../session/owner'
import {BugReporter} from '../tracking/BugReporter'

const KEY = 'leftQuotes'
/** Apart: a pro whose session ended finds his own drafts again after he has signed in. */
const NEWCOMER_KEY = 'leftSignIn'
/** Stands for whoever is not signed in, and begins the names of the forms that are kept for them. */
const NEWCOMER = 'newcomer'
/** Of the newest ones: most that were left half-way are never gone on with. */
const MOST = 20
const HOUR_MS = 60 * 60 * 1000
const WEEK_MS = 7 * 24 * HOUR_MS

/** What was typed, by the names of the form's fields. */
export type Draft = Readonly<Record<string, unknown>>

interface LeftForms {
  userId: string
  /** The newest last. */
  drafts: [id: string, draft: Draft, keptAt?: number][]
}

const writerOf = (id: string) => sessionOwner.get() ?? (id.startsWith(NEWCOMER) ? NEWCOMER : undefined)
const keyOf = (userId: string | undefined) => userId === NEWCOMER ? NEWCOMER_KEY : KEY

/** Nothing of other people. */
async function read(userId: string | undefined): Promise<LeftForms['drafts']> {
  const left = await readAll(keyOf(userId))
  return left && left.userId === userId ? left.drafts : []
}

const readAll = async (key: string) => readJson((await storage.get(key)) ?? '') as LeftForms | undefined

let work: Promise<unknown> = Promise.resolve()

/** One after another, since each change starts from what the one before has left. */
function inTurn<Result>(run: () => Promise<Result>): Promise<Result | undefined> {
  const done = work.then(run).catch((error: unknown) => void BugReporter.logError(error))
  work = done
  return done
}

/** Half-written forms, on the device: a phone may end the app over them. */
export const formDrafts = {
  /** @param isShortLived It ends after a week: by then nobody knows of it, and it would be saved unseen with something else. */
  find: (id: string, isShortLived = false): Promise<Draft | undefined> =>
    inTurn(async () => {
      const [, draft, keptAt = 0] = (await read(writerOf(id))).find(([known]) => known === id) ?? []
      // A number that nobody signed in with is not for whoever takes up the phone next, and a pro who looks up his own data
      // days later takes what shows there for what is stored.
      const lastsMs = id.startsWith(NEWCOMER) || id === 'account' ? HOUR_MS : WEEK_MS
      return isShortLived && clock.now() - keptAt > lastsMs ? undefined : draft
    }),

  /** Without a draft, what was kept goes. */
  keep: (id: string, draft?: Draft) =>
    inTurn(async () => {
      const userId = writerOf(id)
      const known = await read(userId)
      const others = known.filter(([other]) => other !== id)
      if (!userId || (!draft && others.length === known.length)) return
      const drafts = draft ? [...others, [id, draft, clock.now()] as const].slice(-MOST) : others
      await (drafts.length ? storage.set(keyOf(userId), JSON.stringify({userId, drafts})) : storage.remove(keyOf(userId)))
    }),

  /** A pro whose session ended finds everything again, unless somebody else signs in on this phone. */
  belongTo: (userId: string) =>
    inTurn(async () => {
      await storage.remove(NEWCOMER_KEY)
      const left = await readAll(KEY)
      if (left && left.userId !== userId) await storage.remove(KEY)
    }),

  /** Whoever signs out leaves nothing. */
  forget: () => inTurn(() => storage.remove(KEY, NEWCOMER_KEY)),
}
