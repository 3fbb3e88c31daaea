/** Sends requests by XMLHttpRequest, on phones and in browsers: only it reports upload progress. */
import {clock} from '../clock'
import {encodeMultipart} from './multipart'
import {OfflineError} from './offline'
import type {Http, HttpReply} from './types'

const PROGRESS_INTERVAL_MS = 250

/**
 * How long a request may take, as a lost connection does not always end it. An upload may take longer: the time starts
 * again whenever some of it has been sent.
 */
export const TIMEOUT_MS = 30_000

const readHeaders = (text: string | null): Record<string, string> =>
  Object.fromEntries(
    (text ?? '')
      .split(/\r?\n/)
      .filter(line => line.includes(':'))
      .map(line => [line.slice(0, line.indexOf(':')).trim().toLowerCase(), line.slice(line.indexOf(':') + 1).trim()]),
  )

const abortError = (signal: AbortSignal | undefined): unknown => {
  if (signal?.reason) return signal.reason
  const error = new Error('The request was cancelled')
  error.name = 'AbortError'
  return error
}

export const sendRequest = (request: {
  method: string
  url: string
  headers?: Record<string, string>
  /** May also be React Native's `{uri}`, which stands for the bytes of a local file. */
  body?: unknown
  signal?: AbortSignal
  timeoutMs?: number
  onProgress?: (sent: number, total: number) => void
}): Promise<HttpReply> =>
  new Promise((resolve, reject) => {
    const {signal, onProgress, timeoutMs = TIMEOUT_MS} = request
    if (signal?.aborted) return reject(abortError(signal))

    const call = new XMLHttpRequest()
    const abort = () => call.abort()
    let cancelTimeout = () => {}
    const restartTimeout = () => {
      cancelTimeout()
      cancelTimeout = clock.after(timeoutMs, () => {
        reject(new OfflineError())
        abort()
      })
    }
    call.onloadend = () => {
      cancelTimeout()
      signal?.removeEventListener('abort', abort)
    }
    call.onload = () =>
      resolve({
        status: call.status,
        ok: call.status >= 200 && call.status < 300,
        headers: readHeaders(call.getAllResponseHeaders()),
        text: call.responseText,
      })
    call.onerror = () => reject(new OfflineError())
    call.ontimeout = () => reject(new OfflineError())
    call.onabort = () => reject(abortError(signal))
    signal?.addEventListener('abort', abort)

    if (request.body !== undefined) {
      let last = -Infinity
      call.upload.onprogress = ({loaded, total}) => {
        restartTimeout()
        const now = Date.now()
        // If the phone's clock was set back, the progress is reported at once.
        if (!onProgress || (now >= last && now - last < PROGRESS_INTERVAL_MS)) return
        last = now
        onProgress(loaded, total)
      }
    }
    try {
      call.open(request.method, request.url)
      // Requests carry only the cookies in their own headers, not those that the phone has stored. A browser always
      // adds its cookies for the page's own origin.
      call.withCredentials = false
      // By default iOS gives up after a minute.
      if (request.timeoutMs) call.timeout = request.timeoutMs
      for (const [name, value] of Object.entries(request.headers ?? {})) call.setRequestHeader(name, value)
      restartTimeout()
      call.send(request.body as XMLHttpRequestBodyInit | undefined)
    } catch (error) {
      cancelTimeout()
      reject(error)
    }
  })

/** Sends a form. Its content type, which names the boundary between the parts, replaces the caller's. */
export const sendForm: Http['upload'] = ({url, headers, parts, onProgress}) => {
  const {contentType, body} = encodeMultipart(parts)
  const otherHeaders = Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'content-type')
  return sendRequest({
    method: 'POST',
    url,
    headers: {...Object.fromEntries(otherHeaders), 'Content-Type': contentType},
    body,
    onProgress,
  })
}
