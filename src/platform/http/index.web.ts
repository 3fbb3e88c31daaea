import {writeCookies} from '../browser/cookies'
import {encodeMultipart} from './multipart'
import {OfflineError} from './offline'
import {exchange} from './transport'
import type {Http, HttpReply} from './types'

export {OfflineError} from './offline'

/** A request without cookies, which only `fetch` can send to the page's own origin. */
const plain = async (url: string, options: RequestInit): Promise<HttpReply> => {
  const reply = await fetch(url, {...options, credentials: 'omit'}).catch(() => {
    throw new OfflineError()
  })
  return {status: reply.status, ok: reply.ok, headers: Object.fromEntries(reply.headers), text: await reply.text()}
}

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
    return plain(url, {method: 'PUT', body: file, headers: {'Content-Type': contentType}})
  },
  head: url => plain(url, {method: 'HEAD'}),
}

export type * from './types'
