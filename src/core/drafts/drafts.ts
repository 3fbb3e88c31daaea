import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {readJson} from '../requests/json'
import {sessionOwner} from '../session/owner'
import {BugReporter} from '../tracking/BugReporter'

const KEY = 'formDrafts'
/** Only the newest drafts are kept, since most are never finished. */
const MAX_DRAFTS = 20
/** Older drafts are dropped: the pro has forgotten them and would save them unnoticed with later changes. */
const MAX_AGE_MS = 7 * 24 * 60 * 60 * 1000

/** Form values by field name. */
export type Draft = Readonly<Record<string, unknown>>

interface StoredDrafts {
  userId: string
  /** The newest last. */
  drafts: [id: string, draft: Draft, savedAt: number][]
}

const readAll = async () => readJson((await storage.get(KEY)) ?? '') as StoredDrafts | undefined

/** The user's drafts, without expired ones. */
async function readDraftsOf(userId: string | undefined): Promise<StoredDrafts['drafts']> {
  const stored = await readAll()
  return stored && stored.userId === userId
    ? stored.drafts.filter(([, , savedAt]) => clock.now() - savedAt < MAX_AGE_MS)
    : []
}

let lastOperation: Promise<unknown> = Promise.resolve()

/** Runs the operations one after another, since each starts from what the previous one has stored. */
function enqueue<Result>(run: () => Promise<Result>): Promise<Result | undefined> {
  const operation = lastOperation.then(run).catch((error: unknown) => void BugReporter.logError(error))
  lastOperation = operation
  return operation
}

/** Half-written forms. They are stored on the device, because a phone may kill the app while a form is open. */
export const formDrafts = {
  find: (id: string): Promise<Draft | undefined> =>
    enqueue(async () => (await readDraftsOf(sessionOwner.get())).find(([draftId]) => draftId === id)?.[1]),

  /** Stores the draft of a form. Without `draft`, deletes the stored one. */
  save: (id: string, draft?: Draft) =>
    enqueue(async () => {
      const userId = sessionOwner.get()
      const stored = await readDraftsOf(userId)
      const others = stored.filter(([otherId]) => otherId !== id)
      const hasNothingToDelete = !draft && others.length === stored.length
      if (!userId || hasNothingToDelete) return
      const drafts = draft ? [...others, [id, draft, clock.now()] as const].slice(-MAX_DRAFTS) : others
      await (drafts.length ? storage.set(KEY, JSON.stringify({userId, drafts})) : storage.remove(KEY))
    }),

  remove: (id: string): Promise<void> => formDrafts.save(id),

  /** Deletes the drafts if they are another user's. After an expired session the same user finds them again. */
  deleteOthers: (userId: string) =>
    enqueue(async () => {
      const stored = await readAll()
      if (stored && stored.userId !== userId) await storage.remove(KEY)
    }),

  clear: () => enqueue(() => storage.remove(KEY)),
}
