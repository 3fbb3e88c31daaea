import {formDrafts, formerSessionError, isOfFormerSession, isUnanswered, notePerson} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {takesQuote} from '../leadRules'
import {getProjectDetail, postQuote} from '../requests'
import type {NewQuote} from '../requests'

/** The app gives a quote up after half a minute; the back end may need as long again to carry it out. */
const AT_WORK_MS = 60_000
const LOOK_AGAIN_MS = 3000
/** Without a line it fails sooner: nothing goes on behind it then. */
const AT_ONCE_MS = 1000
/** A service that has fallen over goes on with nothing, either; a gateway that gave up waiting (504) does not say so. */
const FALLEN_OVER: readonly unknown[] = [500, 502, 503]
/** Some gateways say the same when they have waited long enough; none gives up sooner. */
const GATEWAY_WAITS_MS = 8000

/** Sent, and nobody answered. It outlives the app: whoever sees nothing happen closes it and tries again. */
interface UnansweredQuote {
  quote?: NewQuote
  atWorkUntil?: number
}

/** Looks until what was sent before can no longer arrive. */
async function isQuoted(reqId: string, atWorkUntil = 0): Promise<boolean> {
  const end = Math.min(atWorkUntil, clock.now() + AT_WORK_MS)
  for (;;) {
    const {data} = await getProjectDetail(reqId)
    if (data && !takesQuote(data)) return true
    if (clock.now() >= end) return false
    await new Promise<void>(resolve => void clock.after(LOOK_AGAIN_MS, resolve))
  }
}

/**
 * Sends a quote unless the request has one: a second would be charged, too. Resolves with the quote that the customer has
 * got, or with nothing when it was written elsewhere.
 */
export async function sendQuote(quote: NewQuote): Promise<NewQuote | undefined> {
  const key = `sent-${quote.reqId}`
  const isOthers = notePerson()
  const before = (await formDrafts.find(key)) as UnansweredQuote | undefined
  if (await isQuoted(quote.reqId, before?.atWorkUntil)) {
    void formDrafts.keep(key)
    return before?.quote
  }
  // Whoever has signed in while this looked must not pay for it.
  if (isOthers()) throw formerSessionError()
  const begunAt = clock.now()
  const atWorkUntil = begunAt + AT_WORK_MS
  await formDrafts.keep(key, {quote, atWorkUntil})
  try {
    await postQuote(quote)
  } catch (cause) {
    if (isOfFormerSession(cause)) throw cause
    const error = cause as ErrorRecord
    if (isUnanswered(error)) {
      const mayBeAtWork = clock.now() - begunAt > (FALLEN_OVER.includes(error.status) ? GATEWAY_WAITS_MS : AT_ONCE_MS)
      if (!mayBeAtWork) await formDrafts.keep(key, {quote})
      // Where nobody can look either, the next try does.
      if (!(await isQuoted(quote.reqId, mayBeAtWork ? atWorkUntil : 0).catch(() => false))) throw cause
    } else {
      void formDrafts.keep(key)
      throw cause
    }
  }
  void formDrafts.keep(key)
  return quote
}
