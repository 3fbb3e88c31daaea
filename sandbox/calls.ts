import type {HttpBindings} from '@hono/node-server'
import type {Context} from 'hono'
import {parse as parseCookies} from 'hono/utils/cookie'
import type {Call, LocaleId, UploadedFile} from './kit'
import {accountOfToken} from './sessions'
import {worldNamed} from './worlds'
import type {LoggedRequest, ServedWorld} from './worlds'

export type Env = {Bindings: HttpBindings}
export type RequestContext = Context<Env>

const locales: readonly string[] = ['zh-hk', 'en', 'zh-tw', 'en-sg', 'th-th'] satisfies LocaleId[]

/** The first valid one, else Chinese for Hong Kong. */
export const localeOf = (requested: (string | undefined)[]): LocaleId =>
  (requested.find(locale => locale && locales.includes(locale)) ?? 'zh-hk') as LocaleId

export const queryOf = (url: URL): Call['query'] => {
  const query: Call['query'] = {}
  for (const name of new Set(url.searchParams.keys())) {
    const values = url.searchParams.getAll(name)
    query[name] = values.length > 1 ? values : (values[0] ?? '')
  }
  return query
}

export const cookiesOf = (header: string | undefined): Record<string, string> => (header ? parseCookies(header) : {})

export const worldOf = (url: URL, cookies: Record<string, string>): ServedWorld =>
  worldNamed(url.searchParams.get('world') || cookies.world || 'main')

interface Body {
  fields: Record<string, unknown>
  files: UploadedFile[]
  /** For the log of requests: without the bytes of files. */
  logged: unknown
}

const readForm = async (c: RequestContext): Promise<Body> => {
  const fields: Record<string, unknown> = {}
  const files: UploadedFile[] = []
  for (const [name, value] of (await c.req.formData()).entries()) {
    if (typeof value === 'string') fields[name] = value
    else files.push({name, filename: value.name, type: value.type, bytes: new Uint8Array(await value.arrayBuffer())})
  }
  return {fields, files, logged: {...fields, files: files.map(({bytes, ...file}) => ({...file, size: bytes.length}))}}
}

const readBody = async (c: RequestContext): Promise<Body> => {
  if (c.req.header('content-type')?.startsWith('multipart/form-data')) return readForm(c)
  const content = ['GET', 'HEAD'].includes(c.req.method) ? '' : await c.req.text()
  if (!content) return {fields: {}, files: [], logged: undefined}
  try {
    const json: unknown = JSON.parse(content)
    const isRecord = typeof json === 'object' && json !== null && !Array.isArray(json)
    return {fields: isRecord ? (json as Record<string, unknown>) : {}, files: [], logged: json}
  } catch {
    return {fields: {}, files: [], logged: content}
  }
}

/** The call as routes see it, and as it is logged. */
export const callOf = async (
  c: RequestContext,
  params: Record<string, string>,
): Promise<{call: Call; world: ServedWorld; logged: LoggedRequest}> => {
  const url = new URL(c.req.url)
  const headers = c.req.header()
  const cookies = cookiesOf(headers.cookie)
  const world = worldOf(url, cookies)
  url.searchParams.delete('world')
  const query = queryOf(url)
  const body = await readBody(c)
  // Uploads have no token header, only cookies. Signed out, the app sends "null".
  const token = headers['x-qv-token'] ?? (body.files.length ? cookies.nftoken : undefined)
  const hungUp = new AbortController()
  c.env.outgoing.once('close', () => hungUp.abort())
  const common = {method: c.req.method, path: url.pathname, query, headers, cookies}
  return {
    world,
    logged: {...common, body: body.logged, at: Date.now()},
    call: {
      ...common,
      params,
      body: body.fields,
      files: body.files,
      locale: localeOf([query.locale, query.localeId].flat().concat(headers['x-qv-locale'], cookies.localeId)),
      token: token === 'null' ? undefined : token,
      user: accountOfToken(world, token),
      world,
      origin: url.origin,
      signal: hungUp.signal,
    },
  }
}
