import {cookiesOf, queryOf} from './calls'
import type {RequestContext} from './calls'
import {fileAt} from './files'
import {failureOf} from './replies'
import {logRequest, worldNamed} from './worlds'

/** Files and pictures are served to any origin, without a session. */
export const fileCors = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, HEAD, PUT',
  'access-control-allow-headers': 'content-type',
  'access-control-expose-headers': 'x-amz-meta-filename, content-length',
}

/** Removes the picture service's size suffix, such as "!banner-2x-webp": here all sizes are the same file. */
export const withoutSize = (path: string): string => path.replace(/![\w-]+$/, '')

/** Takes the bytes of an upload at its signed address, and serves them back. */
export const serveUpload = async (c: RequestContext): Promise<Response> => {
  if (c.req.method === 'OPTIONS') return new Response(null, {status: 204, headers: fileCors})
  const url = new URL(c.req.url)
  const path = withoutSize(url.pathname)
  const file = fileAt(path)
  if (!file) return c.text('No such file.', 404, fileCors)

  const world = worldNamed(file.world)
  const {method} = c.req
  const headers = c.req.header()
  if (method !== 'GET') {
    const cookies = cookiesOf(headers.cookie)
    logRequest(world, {method, path, query: queryOf(url), headers, cookies, body: undefined, at: Date.now()})
  }
  const failed = await failureOf(c, world, path)
  if (failed) return failed

  if (method === 'PUT') {
    // A signed address accepts a single content type.
    if (headers['content-type'] !== file.type) return c.text('The signature does not match.', 403, fileCors)
    file.bytes = new Uint8Array(await c.req.arrayBuffer())
    return new Response(null, {headers: fileCors})
  }
  const fileHeaders = {
    ...fileCors,
    'content-type': file.type || 'application/octet-stream',
    'content-length': String(file.bytes.length),
    'accept-ranges': 'bytes',
    'x-content-type-options': 'nosniff',
    'x-amz-meta-filename': encodeURIComponent(file.filename),
  }
  // Media players seek with range requests.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? []
  if (from !== undefined && Number(from) < file.bytes.length) {
    const last = Math.min(to ? Number(to) : Infinity, file.bytes.length - 1)
    const part = file.bytes.slice(Number(from), last + 1)
    return new Response(part, {
      status: 206,
      headers: {
        ...fileHeaders,
        'content-length': String(part.length),
        'content-range': `bytes ${from}-${last}/${file.bytes.length}`,
      },
    })
  }
  return new Response(method === 'HEAD' ? null : (file.bytes as BodyInit), {headers: fileHeaders})
}
