import type {ErrorRecord} from '../actions/requestTypes'
import {isNetworkIssue, isUnanswered} from './failures'

/**
 * Wraps a write that must not happen twice, such as saving a card. Without a reply it may have been carried out all the
 * same, so the next attempt first checks whether it arrived. If a gateway replied, there is a connection, and the check
 * is made at once.
 *
 * The returned function resolves with undefined when the back end reports success. When an earlier attempt turns out to
 * have arrived, it resolves with the bodies of all attempts that got no reply.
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
