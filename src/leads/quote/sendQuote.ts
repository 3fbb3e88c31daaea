import {formDrafts, previousSessionError, isFromPreviousSession, isUnanswered, watchUserChange} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {acceptsQuote} from '../leadRules'
import {getProjectDetail, postQuote} from '../requests'
import type {NewQuote} from '../requests'

/** How long a quote may take: the app waits 30 s for a reply, and the back end may need another 30 s to finish. */
const PROCESSING_MS = 60_000
const POLL_MS = 3000
/** A request that fails sooner than this has not been sent: the device is offline. */
const OFFLINE_MS = 1000
/** After these statuses the back end is no longer working on the quote. After a 504 it may be. */
const FAILED_STATUSES: readonly unknown[] = [500, 502, 503]
/** Some gateways send the same statuses when they time out, but none sooner than this. */
const MIN_GATEWAY_TIMEOUT_MS = 8000

/** A quote that got no reply. It is stored on the device, since the pro may restart the app before trying again. */
interface UnansweredQuote {
  quote?: NewQuote
  /** Until this time the back end may still be processing the quote. */
  processingUntil?: number
}

/** Whether the request has a quote. Polls as long as a quote that was sent earlier may still arrive. */
async function isQuoted(reqId: string, processingUntil = 0): Promise<boolean> {
  // `processingUntil` may be much too late if the device's clock has been set back since.
  const pollUntil = Math.min(processingUntil, clock.now() + PROCESSING_MS)
  for (;;) {
    const {data} = await getProjectDetail(reqId)
    if (data && !acceptsQuote(data)) return true
    if (clock.now() >= pollUntil) return false
    await new Promise<void>(resolve => void clock.after(POLL_MS, resolve))
  }
}

/**
 * Sends a quote, unless the request already has one: a second one would be charged as well. Resolves with the quote
 * that the customer has received, or with undefined if that was written on another device.
 */
export async function sendQuote(quote: NewQuote): Promise<NewQuote | undefined> {
  const key = `sent-${quote.reqId}`
  const forgetUnanswered = () => void formDrafts.remove(key)
  const hasUserChanged = watchUserChange()
  const earlier = (await formDrafts.find(key)) as UnansweredQuote | undefined
  if (await isQuoted(quote.reqId, earlier?.processingUntil)) {
    forgetUnanswered()
    return earlier?.quote
  }
  // Somebody else may have signed in meanwhile, and must not pay for this quote.
  if (hasUserChanged()) throw previousSessionError()
  const startedAt = clock.now()
  const processingUntil = startedAt + PROCESSING_MS
  await formDrafts.save(key, {quote, processingUntil})
  try {
    await postQuote(quote)
  } catch (cause) {
    if (isFromPreviousSession(cause)) throw cause
    const error = cause as ErrorRecord
    if (!isUnanswered(error)) {
      forgetUnanswered()
      throw cause
    }
    const certainFailureMs = FAILED_STATUSES.includes(error.status) ? MIN_GATEWAY_TIMEOUT_MS : OFFLINE_MS
    const mayBeProcessing = clock.now() - startedAt > certainFailureMs
    if (!mayBeProcessing) await formDrafts.save(key, {quote})
    // If this check fails as well, the next attempt starts with another one.
    const hasArrived = await isQuoted(quote.reqId, mayBeProcessing ? processingUntil : 0).catch(() => false)
    if (!hasArrived) throw cause
  }
  forgetUnanswered()
  return quote
}
