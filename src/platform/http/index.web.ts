import {writeCookies} from '../browser/cookies'
import {encodeMultipart} from './multipart'
import {OfflineError} from './offline'
import {exchange, PATIENCE_MS} from './transport'
import type {Http, HttpReply} from './types'

export {OfflineError} from './offline'

/** A request without cookies, which only `fetch` can send to the page's own origin. */
const plain = async (url: string, options: RequestInit, patienceMs = PATIENCE_MS): Promise<HttpReply> => {
  const signal = AbortSignal.timeout(patienceMs)
  try {
    const reply = await fetch(url, {...options, signal, credentials: 'omit'})
    return {status: reply.status, ok: reply.ok, headers: Object.fromEntries(reply.headers), text: await reply.text()}
  } catch {
    throw new OfflineError()
  }
}

/** `fetch` tells nothing of a body's progress: the slowest line that people still wait for, in bytes per ms. */
const SLOWEST_LINE = 10

/** Writes the cookies that the request names, and leaves out what scripts may not set. */
const allowed = (headers: Record<string, string> = {}): Record<string, string> => {
  const kept = Object.entries(headers).filter(([name, value]) => {
    const lower = name.toLowerCase()
    if (lower === 'cookie') writeCookies(value)
    return lower !== 'cookie' && lower !== 'user-agent'
  })
  return Object.fromEntries(kept)
}

export const http: Http = {
  send: request => exchange({...request, headers: allowed(request.headers), withCookies: false}),
  upload: ({url, headers, parts, onProgress}) => {
    const {contentType, body} = encodeMultipart(parts)
    const others = Object.entries(allowed(headers)).filter(([name]) => name.toLowerCase() !== 'content-type')
    return exchange({
      method: 'POST',
      url,
      headers: {...Object.fromEntries(others), 'Content-Type': contentType},
      body,
      withCookies: false,
      onProgress,
    })
  },
  putFile: async ({url, fileUri, contentType}) => {
    const file = await (await fetch(fileUri)).blob()
    return plain(
      url,
      {method: 'PUT', body: file, headers: {'Content-Type': contentType}},
      PATIENCE_MS + file.size / SLOWEST_LINE,
    )
  },
  head: url => plain(url, {method: 'HEAD'}),
}

export type * from './types'
