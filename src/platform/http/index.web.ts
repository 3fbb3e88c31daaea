import {writeCookies} from '../browser/cookies'
import {OfflineError} from './offline'
import {sendForm, sendRequest, TIMEOUT_MS} from './transport'
import type {Http, HttpReply} from './types'

export {OfflineError} from './offline'

/** A request without cookies, which only `fetch` can send to the page's own origin. */
const fetchWithoutCookies = async (url: string, options: RequestInit, timeoutMs = TIMEOUT_MS): Promise<HttpReply> => {
  const signal = AbortSignal.timeout(timeoutMs)
  try {
    const reply = await fetch(url, {...options, signal, credentials: 'omit'})
    return {status: reply.status, ok: reply.ok, headers: Object.fromEntries(reply.headers), text: await reply.text()}
  } catch {
    throw new OfflineError()
  }
}

/** In bytes per ms. `fetch` reports no upload progress, so the timeout allows for a connection this slow. */
const SLOWEST_UPLOAD = 10

/** Leaves out the headers that scripts may not set. The cookies among them are stored in the browser instead. */
const allowedHeaders = (headers: Record<string, string> = {}): Record<string, string> => {
  const allowed = Object.entries(headers).filter(([name, value]) => {
    const lower = name.toLowerCase()
    if (lower === 'cookie') writeCookies(value)
    return lower !== 'cookie' && lower !== 'user-agent'
  })
  return Object.fromEntries(allowed)
}

export const http: Http = {
  send: request => sendRequest({...request, headers: allowedHeaders(request.headers)}),
  upload: request => sendForm({...request, headers: allowedHeaders(request.headers)}),
  putFile: async ({url, fileUri, contentType}) => {
    const file = await (await fetch(fileUri)).blob()
    return fetchWithoutCookies(
      url,
      {method: 'PUT', body: file, headers: {'Content-Type': contentType}},
      TIMEOUT_MS + file.size / SLOWEST_UPLOAD,
    )
  },
  head: url => fetchWithoutCookies(url, {method: 'HEAD'}),
}

export type * from './types'
