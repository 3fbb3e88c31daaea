import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'
import {getRequestListener} from '@hono/node-server'
import {Hono} from 'hono'
import {proxy} from 'hono/proxy'
import {callOf, cookiesOf, worldOf} from './calls'
import type {Env, RequestContext} from './calls'
import {withClockOf} from './clock'
import {controls} from './controls'
import {withDevice} from './devicePage'
import {features} from './features'
import type {Feature, Routes} from './kit'
import {webSitePage} from './pages'
import {pictureAt} from './pictures'
import {failureOf, toResponse} from './replies'
import {findRoute, routeTable} from './routeTable'
import {serveSockets} from './sockets'
import {fileCors, serveUpload, withoutSize} from './uploads'
import {builtFile, builtIndex} from './webBuild'
import {logRequest} from './worlds'

interface SandboxOptions {
  /** 0 picks a free port. */
  port: number
  /** Folder of the browser build. */
  webRoot: string
  /** Port of the dev server that serves the app in place of the build (`npm run dev`). */
  bundlerPort?: number
}

const allFeatures: Feature[] = Object.values(features)
const routes = routeTable(allFeatures.map(feature => feature.routes))
const controlRoutes = routeTable([controls, ...allFeatures.map((feature): Routes => feature.controls ?? {})])

const serveApi = async (c: RequestContext): Promise<Response | undefined> => {
  const {method} = c.req
  const path = new URL(c.req.url).pathname
  const found = findRoute(routes, method, path)
  if (!found && !/^\/(api|prismic|ai-assistant)\//.test(path)) return undefined

  const {call, logged, world} = await callOf(c, found?.params ?? {})
  logRequest(world, logged)
  const failed = await failureOf(c, world, path)
  if (failed) return failed
  if (found) return toResponse(await withClockOf(world, () => found.handler(call)), call.origin)
  console.error(`No route answers ${method} ${path}`)
  return toResponse(
    {success: false, errorCode: '404', errorMessage: `The sandbox has no ${method} ${path}.`},
    call.origin,
    404,
  )
}

const serveControl = async (c: RequestContext): Promise<Response> => {
  const found = findRoute(controlRoutes, c.req.method, new URL(c.req.url).pathname)
  if (!found) return c.text('No such control.', 404)
  const {call, world} = await callOf(c, found.params)
  const reply = await withClockOf(world, () => found.handler(call))
  return toResponse(reply, call.origin, 'success' in reply && !reply.success ? 400 : 200)
}

const servePicture = (c: RequestContext): Response => {
  const picture = pictureAt(withoutSize(new URL(c.req.url).pathname))
  if (!picture) return c.text('No such picture.', 404)
  return c.body(picture, 200, {...fileCors, 'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=86400'})
}

const servePage = async (c: RequestContext, {webRoot, bundlerPort}: SandboxOptions): Promise<Response> => {
  const url = new URL(c.req.url)
  const wantsHtml = (c.req.header('accept') ?? '').includes('text/html')
  // The company's home page has the same path. The app opens it with the parameter `mobileApp`.
  const isAppStart = url.pathname === '/' && !url.searchParams.has('mobileApp')

  const page = isAppStart ? undefined : webSitePage(url.pathname)
  if (page) return c.html(page)

  if (bundlerPort && !isAppStart) {
    return proxy(`http://localhost:${bundlerPort}${url.pathname}${url.search}`, c.req)
  }
  const file = isAppStart ? undefined : await builtFile(webRoot, url.pathname, c.req.header('accept-encoding') ?? '')
  if (file) return new Response(file.bytes as BodyInit, {headers: file.headers})
  if (!wantsHtml && !isAppStart) return c.text('Nothing is here.', 404)

  const html = bundlerPort ? await (await fetch(`http://localhost:${bundlerPort}/`)).text() : await builtIndex(webRoot)
  // The app's requests do not name a world: this cookie does. Opening "/" without `world` leads back to "main".
  const cookies = isAppStart ? {} : cookiesOf(c.req.header('cookie'))
  const world = worldOf(url, cookies)
  c.header('set-cookie', `world=${encodeURIComponent(world.name)}; Path=/; HttpOnly; SameSite=Lax`)
  c.header('cache-control', 'no-store')
  try {
    return c.html(withDevice(html, world, url))
  } catch (error) {
    return c.text(error instanceof Error ? error.message : String(error), 404)
  }
}

const sandboxApp = (options: SandboxOptions): Hono<Env> => {
  const app = new Hono<Env>()
  app.all('/sandbox/*', serveControl)
  app.all('/uploads/*', serveUpload)
  app.get('/pictures/*', servePicture)
  app.all('*', async c => (await serveApi(c)) ?? servePage(c, options))
  app.onError((error, c) => {
    console.error(error)
    return c.json({success: false, errorCode: '500', errorMessage: `The sandbox failed: ${error.message}`}, 500)
  })
  return app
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
