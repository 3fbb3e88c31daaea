import type {RequestContext} from './calls'
import {toJson} from './kit'
import type {Reply} from './kit'
import {takeFailure} from './worlds'
import type {ServedWorld} from './worlds'

export const toResponse = (reply: Reply, origin: string, status = 200): Response => {
  if (!('success' in reply)) {
    return new Response(reply.body as BodyInit | undefined, {status: reply.status, headers: reply.headers})
  }
  return new Response(toJson(reply, origin), {status, headers: {'content-type': 'application/json; charset=utf-8'}})
}

/** The reply to a call that a test ordered to fail; undefined lets the call through. */
export const failureOf = async (c: RequestContext, world: ServedWorld, path: string): Promise<Response | undefined> => {
  const failure = takeFailure(world, c.req.method, path)
  if (!failure) return undefined
  const {delay, drop, status, errorCode, errorMessage} = failure
  if (delay) await new Promise(resolve => setTimeout(resolve, delay))
  if (drop) {
    c.env.incoming.socket.destroy()
    return new Response(null)
  }
  const isOnlyLate =
    delay !== undefined && status === undefined && errorCode === undefined && errorMessage === undefined
  return isOnlyLate ? undefined : toResponse({success: false, errorCode, errorMessage}, '', status)
}
