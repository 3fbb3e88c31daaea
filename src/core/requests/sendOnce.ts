import type {ErrorRecord} from '../actions/requestTypes'
import {isNetworkIssue, isUnanswered} from './failures'

/**
 * Makes a sender for what must not happen twice, such as a card that is saved. Where nobody answered, the work may
 * be done all the same: the next try looks first. So does the same one after a gateway's answer, since the line works then.
 *
 * The sender resolves with nothing once the back end has agreed, or with all that was sent without an answer when
 * one of it turns out to have arrived.
 */
export function sendOnce<Body>(send: (body: Body) => Promise<unknown>, hasArrived: () => Promise<boolean>) {
  let unanswered: readonly Body[] = []
  return async (body: Body): Promise<readonly Body[] | undefined> => {
    if (unanswered.length > 0 && (await hasArrived())) return unanswered
    try {
      await send(body)
    } catch (cause) {
      const error = cause as ErrorRecord
      if (!isUnanswered(error)) throw error
      unanswered = [...unanswered, body]
      if (!isNetworkIssue(error) && (await hasArrived().catch(() => false))) return unanswered
      throw error
    }
    unanswered = []
    return undefined
  }
}
