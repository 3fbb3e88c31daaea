/** What phones and browsers do alike: one request by XMLHttpRequest, which alone reports the progress of a body. */
import {clock} from '../clock'
import {OfflineError} from './offline'
import type {HttpReply} from './types'

const PROGRESS_PAUSE = 250

/** A line that died without a word never ends a request by itself. */
export const PATIENCE_MS = 30_000

const readHeaders = (text: string | null): Record<string, string> =>
  Object.fromEntries(
    (text ?? '')
      .split(/\r?\n/)
      .filter(line => line.includes(':'))
      .map(line => [line.slice(0, line.indexOf(':')).trim().toLowerCase(), line.slice(line.indexOf(':') + 1).trim()]),
  )

const stopped = (signal: AbortSignal | undefined): unknown => {
  if (signal?.reason) return signal.reason
  const error = new Error('The request was cancelled')
  error.name = 'AbortError'
  return error
}

export const exchange = (request: {
  method: string
  url: string
  headers?: Record<string, string>
  /** Also a phone's `{uri}` record, which stands for the bytes of a local file. */
  body?: unknown
  signal?: AbortSignal
  withCookies: boolean
  patienceMs?: number
  onProgress?: (sent: number, total: number) => void
}): Promise<HttpReply> =>
  new Promise((resolve, reject) => {
    const {signal, onProgress, patienceMs = PATIENCE_MS} = request
    if (signal?.aborted) return reject(stopped(signal))

    const call = new XMLHttpRequest()
    const abort = () => call.abort()
    let stopWaiting = () => {}
    const wait = () => {
      stopWaiting()
      stopWaiting = clock.after(patienceMs, () => {
        reject(new OfflineError())
        abort()
      })
    }
    call.onloadend = () => {
      stopWaiting()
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
    call.onabort = () => reject(stopped(signal))
    signal?.addEventListener('abort', abort)

    if (request.body !== undefined) {
      let last = -Infinity
      call.upload.onprogress = ({loaded, total}) => {
        // What still moves is not given up, however long it takes.
        wait()
        const now = Date.now()
        // A clock that was set back counts as elapsed.
        if (!onProgress || (now >= last && now - last < PROGRESS_PAUSE)) return
        last = now
        onProgress(loaded, total)
      }
    }
    try {
      call.open(request.method, request.url)
      call.withCredentials = request.withCookies
      // An iPhone gives up after a minute unless it is told otherwise.
      if (request.patienceMs) call.timeout = request.patienceMs
      for (const [name, value] of Object.entries(request.headers ?? {})) call.setRequestHeader(name, value)
      wait()
      call.send(request.body as XMLHttpRequestBodyInit | undefined)
    } catch (error) {
      stopWaiting()
      reject(error)
    }
  })
