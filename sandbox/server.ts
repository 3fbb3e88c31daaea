import {createServer} from 'node:http'
import type {IncomingMessage} from 'node:http'
import {connect} from 'node:net'
import type {AddressInfo, Socket} from 'node:net'
import {getRequestListener} from '@hono/node-server'
import type {HttpBindings} from '@hono/node-server'
import {Hono} from 'hono'
import type {Context} from 'hono'
import {proxy} from 'hono/proxy'
import {parse as parseCookies} from 'hono/utils/cookie'
import {WebSocketServer} from 'ws'
import {controls} from './controls'
import {withDevice} from './devicePage'
import {features} from './features'
import {fileAt} from './files'
import type {Call, Envelope, Feature, LocaleId, RawReply, Routes, UploadedFile} from './kit'
import {makerPage} from './pages'
import {pictureAt} from './pictures'
import {findRoute, routeTable} from './routeTable'
import {accountOfToken} from './sessions'
import {builtFile, builtIndex} from './webBuild'
import {logRequest, takeFailure, worldNamed} from './worlds'
import type {Failure, ServedWorld} from './worlds'

export interface SandboxOptions {
  /** 0 takes a free one. */
  port: number
  /** Folder of the browser build. */
  webRoot: string
  /** Port of the bundler that serves the app while somebody writes it, in place of the build. */
  bundlerPort?: number
}

type Env = {Bindings: HttpBindings}
type App = Context<Env>

const allFeatures: Feature[] = Object.values(features)
const routes = routeTable(allFeatures.map(feature => feature.routes))
const controlRoutes = routeTable([controls, ...allFeatures.map(feature => feature.controls ?? ({} satisfies Routes))])

const locales: readonly string[] = ['zh-hk', 'en', 'zh-tw', 'en-sg', 'th-th'] satisfies LocaleId[]
const first = (value: string | string[] | undefined): string | undefined => (Array.isArray(value) ? value[0] : value)

const queryOf = (url: URL): Call['query'] => {
  const query: Call['query'] = {}
  for (const name of new Set(url.searchParams.keys())) {
    const values = url.searchParams.getAll(name)
    query[name] = values.length > 1 ? values : (values[0] ?? '')
  }
  return query
}

const cookiesOf = (header: string | undefined): Record<string, string> => (header ? parseCookies(header) : {})

const worldOf = (url: URL, cookies: Record<string, string>): ServedWorld =>
  worldNamed(url.searchParams.get('world') || cookies.world || 'main')

const readBody = async (c: App): Promise<{body: Record<string, unknown>; files: UploadedFile[]; logged: unknown}> => {
  const type = c.req.header('content-type') ?? ''
  if (c.req.method === 'GET' || c.req.method === 'HEAD') return {body: {}, files: [], logged: undefined}
  if (type.startsWith('multipart/form-data')) {
    const body: Record<string, unknown> = {}
    const files: UploadedFile[] = []
    for (const [name, value] of (await c.req.formData()).entries()) {
      if (typeof value === 'string') body[name] = value
      else files.push({name, filename: value.name, type: value.type, bytes: new Uint8Array(await value.arrayBuffer())})
    }
    const logged = {...body, files: files.map(({bytes, ...file}) => ({...file, size: bytes.length}))}
    return {body, files, logged}
  }
  const content = await c.req.text()
  if (!content) return {body: {}, files: [], logged: undefined}
  try {
    const json: unknown = JSON.parse(content)
    const isRecord = typeof json === 'object' && json !== null && !Array.isArray(json)
    return {body: isRecord ? (json as Record<string, unknown>) : {}, files: [], logged: json}
  } catch {
    return {body: Object.fromEntries(new URLSearchParams(content)), files: [], logged: content}
  }
}

const callOf = async (c: App, params: Record<string, string>): Promise<{call: Call; logged: unknown; world: ServedWorld}> => {
  const url = new URL(c.req.url)
  const cookies = cookiesOf(c.req.header('cookie'))
  const world = worldOf(url, cookies)
  url.searchParams.delete('world')
  const query = queryOf(url)
  const {body, files, logged} = await readBody(c)
  // Uploads carry nothing but cookies. The word "null" stands for nobody.
  const token = c.req.header('x-qv-token') ?? (files.length ? cookies.nftoken : undefined)
  const wanted = [first(query.locale), first(query.localeId), c.req.header('x-qv-locale'), cookies.localeId]
  const hungUp = new AbortController()
  c.env.outgoing.once('close', () => hungUp.abort())
  const call: Call = {
    method: c.req.method,
    path: url.pathname,
    params,
    query,
    headers: c.req.header(),
    cookies,
    body,
    files,
    locale: (wanted.find(locale => locale && locales.includes(locale)) ?? 'zh-hk') as LocaleId,
    token: token === 'null' ? undefined : token,
    userId: accountOfToken(world, token)?.userId,
    world,
    origin: url.origin,
    signal: hungUp.signal,
  }
  return {call, logged, world}
}

/** Addresses on this server stand in the data without its origin, which only a caller can tell. */
const withOrigin = (value: unknown, origin: string): string =>
  JSON.stringify(value, (_key, part: unknown) =>
    typeof part === 'string' && /^\/(pictures|uploads)\//.test(part) ? origin + part : part,
  )

const isRaw = (reply: Envelope | RawReply): reply is RawReply => 'status' in reply && !('success' in reply)

const answer = (c: App, reply: Envelope | RawReply, origin: string, status = 200): Response => {
  if (isRaw(reply)) return new Response(reply.body as BodyInit | undefined, {status: reply.status, headers: reply.headers})
  return new Response(withOrigin(reply, origin), {status, headers: {'content-type': 'application/json; charset=utf-8'}})
}

/** Undefined lets the call through. */
const fail = async (c: App, failure: Failure, origin: string): Promise<Response | undefined> => {
  const {delay, drop, status, errorCode, errorMessage} = failure
  if (delay) await new Promise(resolve => setTimeout(resolve, delay))
  if (drop) {
    c.env.incoming.socket.destroy()
    return new Response(null)
  }
  const onlyLate = delay !== undefined && status === undefined && errorCode === undefined && errorMessage === undefined
  return onlyLate ? undefined : answer(c, {success: false, errorCode, errorMessage}, origin, status)
}

const serveApi = async (c: App): Promise<Response | undefined> => {
  const path = new URL(c.req.url).pathname
  const found = findRoute(routes, c.req.method, path)
  if (!found && !/^\/(api|prismic|ai-assistant)\//.test(path)) return undefined

  const {call, logged, world} = await callOf(c, found?.params ?? {})
  const {method, query, headers, cookies, origin} = call
  logRequest(world, {method, path, query, headers, cookies, body: logged, at: Date.now()})
  const failure = takeFailure(world, method, path)
  const failed = failure && (await fail(c, failure, origin))
  if (failed) return failed

  if (!found) {
    console.error(`No route answers ${method} ${path}`)
    return answer(c, {success: false, errorCode: '404', errorMessage: `The sandbox has no ${method} ${path}.`}, origin, 404)
  }
  return answer(c, await found.handler(call), origin)
}

const serveControl = async (c: App): Promise<Response> => {
  const found = findRoute(controlRoutes, c.req.method, new URL(c.req.url).pathname)
  if (!found) return c.text('No such control.', 404)
  const {call} = await callOf(c, found.params)
  const reply = await found.handler(call)
  return isRaw(reply) ? answer(c, reply, call.origin) : c.json(reply, reply.success ? 200 : 400)
}

const fileCors = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, HEAD, PUT',
  'access-control-allow-headers': 'content-type',
  'access-control-expose-headers': 'x-amz-meta-filename, content-length',
}

/** The picture service knows a picture in other sizes by a suffix such as "!banner-2x-webp"; here all are the same. */
const withoutSize = (path: string): string => path.replace(/![\w-]+$/, '')

const serveUpload = async (c: App): Promise<Response> => {
  const path = withoutSize(new URL(c.req.url).pathname)
  if (c.req.method === 'OPTIONS') return new Response(null, {status: 204, headers: fileCors})
  const file = fileAt(path)
  if (!file) return c.text('No such file.', 404, fileCors)

  const world = worldNamed(file.world)
  if (c.req.method !== 'GET') {
    const url = new URL(c.req.url)
    const headers = c.req.header()
    logRequest(world, {
      method: c.req.method,
      path,
      query: queryOf(url),
      headers,
      cookies: cookiesOf(headers.cookie),
      body: undefined,
      at: Date.now(),
    })
  }
  const failure = takeFailure(world, c.req.method, path)
  const failed = failure && (await fail(c, failure, ''))
  if (failed) return failed

  if (c.req.method === 'PUT') {
    file.bytes = new Uint8Array(await c.req.arrayBuffer())
    file.type = c.req.header('content-type') ?? file.type
    return new Response(null, {headers: fileCors})
  }
  const headers: Record<string, string> = {
    ...fileCors,
    'content-type': file.type || 'application/octet-stream',
    'content-length': String(file.bytes.length),
    'accept-ranges': 'bytes',
    'x-content-type-options': 'nosniff',
    'x-amz-meta-filename': encodeURIComponent(file.filename),
  }
  // Players jump within a recording by asking for its parts.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header('range') ?? '') ?? []
  if (from !== undefined && Number(from) < file.bytes.length) {
    const last = Math.min(to ? Number(to) : Infinity, file.bytes.length - 1)
    const part = file.bytes.slice(Number(from), last + 1)
    headers['content-length'] = String(part.length)
    headers['content-range'] = `bytes ${from}-${last}/${file.bytes.length}`
    return new Response(part, {status: 206, headers})
  }
  return new Response(c.req.method === 'HEAD' ? null : (file.bytes as BodyInit), {headers})
}

const servePage = async (c: App, {webRoot, bundlerPort}: SandboxOptions): Promise<Response> => {
  const url = new URL(c.req.url)
  const asksPage = (c.req.header('accept') ?? '').includes('text/html')

  const page = url.pathname === '/' && !url.searchParams.has('mobileApp') ? undefined : makerPage(url.pathname)
  if (page) return c.html(page)

  if (bundlerPort && !(asksPage && url.pathname === '/')) {
    return proxy(`http://localhost:${bundlerPort}${url.pathname}${url.search}`, c.req)
  }
  const file = url.pathname === '/' ? undefined : await builtFile(webRoot, url.pathname, c.req.header('accept-encoding') ?? '')
  if (file) return new Response(file.bytes as BodyInit, {headers: file.headers})
  if (!asksPage) return c.text('Nothing is here.', 404)

  const html = bundlerPort ? await (await fetch(`http://localhost:${bundlerPort}/`)).text() : await builtIndex(webRoot)
  const name = url.searchParams.get('world')
  if (name) c.header('set-cookie', `world=${encodeURIComponent(name)}; Path=/; HttpOnly; SameSite=Lax`)
  c.header('cache-control', 'no-store')
  const world = worldOf(url, cookiesOf(c.req.header('cookie')))
  try {
    return c.html(withDevice(html, world, url.searchParams))
  } catch (error) {
    return c.text(error instanceof Error ? error.message : String(error), 404)
  }
}

const sandboxApp = (options: SandboxOptions): Hono<Env> => {
  const app = new Hono<Env>()
  app.all('/sandbox/*', serveControl)
  app.all('/uploads/*', serveUpload)
  app.get('/pictures/*', c => {
    const picture = pictureAt(withoutSize(new URL(c.req.url).pathname))
    if (!picture) return c.text('No such picture.', 404)
    return c.body(picture, 200, {
      ...fileCors,
      'content-type': 'image/svg+xml',
      'cache-control': 'public, max-age=86400',
    })
  })
  app.all('*', async c => (await serveApi(c)) ?? servePage(c, options))
  app.onError((error, c) => {
    console.error(error)
    return c.json({success: false, errorCode: '500', errorMessage: `The sandbox failed: ${error.message}`}, 500)
  })
  return app
}

const serveSockets = (server: ReturnType<typeof createServer>, bundlerPort: number | undefined): void => {
  const sockets = new WebSocketServer({noServer: true})
  server.on('upgrade', (request: IncomingMessage, socket: Socket, head: Buffer) => {
    const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`)
    if (url.pathname !== '/chat') {
      // The bundler tells the page of changes over sockets of its own.
      if (!bundlerPort) return socket.destroy()
      const bundler = connect(bundlerPort, 'localhost', () => {
        const headers = request.rawHeaders.reduce(
          (lines, part, at) => lines + (at % 2 ? `${part}\r\n` : `${part}: `),
          `GET ${request.url} HTTP/1.1\r\n`,
        )
        bundler.write(`${headers}\r\n`)
        bundler.write(head)
        socket.pipe(bundler).pipe(socket)
      })
      bundler.on('error', () => socket.destroy())
      socket.on('error', () => bundler.destroy())
      return
    }
    const cookies = cookiesOf(request.headers.cookie)
    const world = worldOf(url, cookies)
    const feature = allFeatures.find(one => one.onSocket)
    if (!feature?.onSocket || world.refusesSockets) {
      socket.end('HTTP/1.1 503 Service Unavailable\r\n\r\n')
      return
    }
    const {onSocket} = feature
    sockets.handleUpgrade(request, socket, head, client => {
      world.sockets.add(client)
      client.on('close', () => world.sockets.delete(client))
      client.on('error', () => client.terminate())
      const headers = Object.fromEntries(Object.entries(request.headers).map(([name, value]) => [name, String(value)]))
      onSocket(client, world, {query: queryOf(url), headers, cookies, origin: url.origin})
    })
  })
}

/** Serves the app and its back end on this machine only. */
export const startSandbox = (options: SandboxOptions): Promise<{port: number; close: () => void}> =>
  new Promise((resolve, reject) => {
    const server = createServer(getRequestListener(sandboxApp(options).fetch))
    serveSockets(server, options.bundlerPort)
    server.on('error', reject)
    server.listen(options.port, '127.0.0.1', () =>
      resolve({
        port: (server.address() as AddressInfo).port,
        close: () => {
          server.close()
          server.closeAllConnections()
        },
      }),
    )
  })
