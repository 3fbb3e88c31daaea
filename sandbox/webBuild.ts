import {readFile, stat} from 'node:fs/promises'
import {extname, join, normalize} from 'node:path'
import {promisify} from 'node:util'
import {brotliCompress, constants, gzip} from 'node:zlib'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.woff': 'font/woff',
  '.ttf': 'font/ttf',
  '.mp3': 'audio/mpeg',
  '.m4a': 'audio/mp4',
  '.mp4': 'video/mp4',
}
const compressible = /^(text\/|application\/json|image\/svg|font\/ttf)/

/** The bundler's own files carry a hash of their content in their names. */
const isHashed = (path: string): boolean => path.startsWith('/assets/')

interface CompressedFile {
  /** When the original was last modified. */
  mtimeMs: number
  br: Uint8Array
  gzip: Uint8Array
}
const compressedFiles = new Map<string, CompressedFile>()

const compress = async (file: string, mtimeMs: number, bytes: Uint8Array): Promise<CompressedFile> => {
  const cached = compressedFiles.get(file)
  if (cached?.mtimeMs === mtimeMs) return cached
  const [br, gz] = await Promise.all([
    promisify(brotliCompress)(bytes, {params: {[constants.BROTLI_PARAM_QUALITY]: 6}}),
    promisify(gzip)(bytes),
  ])
  const compressed = {mtimeMs, br, gzip: gz}
  compressedFiles.set(file, compressed)
  return compressed
}

interface ServedFile {
  headers: Record<string, string>
  bytes: Uint8Array
}

/** A file of the browser build; undefined when there is none. */
export const builtFile = async (root: string, path: string, encodings: string): Promise<ServedFile | undefined> => {
  const relative = normalize(decodeURIComponent(path))
  if (relative.includes('..')) return undefined
  const file = join(root, relative)
  const found = await stat(file).catch(() => undefined)
  if (!found?.isFile()) return undefined

  const bytes = await readFile(file)
  const type = types[extname(file).toLowerCase()] ?? 'application/octet-stream'
  const headers: Record<string, string> = {
    'content-type': type,
    'cache-control': isHashed(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
  }
  if (!compressible.test(type) || bytes.length < 1024) return {headers, bytes}
  const encoding = /\bbr\b/.test(encodings) ? 'br' : /\bgzip\b/.test(encodings) ? 'gzip' : undefined
  headers.vary = 'accept-encoding'
  if (!encoding) return {headers, bytes}
  headers['content-encoding'] = encoding
  return {headers, bytes: (await compress(file, found.mtimeMs, bytes))[encoding]}
}

const notBuilt = `<!doctype html><head><meta charset="utf-8"><title>Vako Pro</title></head>
<body style="font: 16px/1.6 system-ui; padding: 24px"><p>The browser app is not built yet. <code>npm start</code> builds it.</p>`

export const builtIndex = async (root: string): Promise<string> =>
  readFile(join(root, 'index.html'), 'utf8').catch(() => notBuilt)
