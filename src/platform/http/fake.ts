import {OfflineError} from './offline'
import type {Http, HttpReply, HttpRequest, MultipartPart} from './types'

export {OfflineError}

export interface SentRequest extends HttpRequest {
  /** Only for uploads. */
  parts?: readonly MultipartPart[]
  /** Only for `putFile`. */
  fileUri?: string
}
export interface ScriptedReply extends Partial<HttpReply> {
  /** Sent as JSON text. */
  json?: unknown
}

/** What the app sent, and what comes back. */
export const fakeHttp = {
  requests: [] as SentRequest[],
  /**
   * Stands in for the back end; null means that no reply came. By default every request succeeds with an empty reply,
   * and the long poll for live events stays open.
   */
  reply: (({url}) => (url.endsWith('/api/events') ? new Promise(() => {}) : {json: {success: true}})) as (
    request: SentRequest,
  ) => ScriptedReply | null | Promise<ScriptedReply | null>,
}

const answer = async (request: SentRequest): Promise<HttpReply> => {
  request.signal?.throwIfAborted?.()
  fakeHttp.requests.push(request)
  const cancelled = new Promise<never>((_, reject) => {
    request.signal?.addEventListener('abort', () => {
      const error = new Error('The request was cancelled')
      error.name = 'AbortError'
      reject(error)
    })
  })
  const reply = await Promise.race([Promise.resolve(fakeHttp.reply(request)), cancelled])
  if (!reply) throw new OfflineError()
  const status = reply.status ?? 200
  return {
    status,
    ok: status >= 200 && status < 300,
    headers: reply.headers ?? {},
    text: reply.text ?? (reply.json === undefined ? '' : JSON.stringify(reply.json)),
  }
}

export const http: Http = {
  send: answer,
  upload: async ({url, headers, parts, onProgress}) => {
    const reply = await answer({method: 'POST', url, headers, parts})
    onProgress?.(1, 1)
    return reply
  },
  putFile: ({url, fileUri, contentType}) =>
    answer({method: 'PUT', url, fileUri, headers: {'Content-Type': contentType}}),
  head: url => answer({method: 'HEAD', url}),
}

export type * from './types'
