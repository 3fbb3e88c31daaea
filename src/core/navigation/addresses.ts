import {CURRENT_ENV, IMAGE_HOST_MARKER, MAKER_WEB_ORIGINS} from '@/buildSettings'
import {device} from '@/platform/device'
import {links} from '@/platform/links'

export type QueryItem = [name: string, value: string]

/** Leaves invalid percent escapes in the text: an address from outside must never crash the app. */
function decodeItem(text: string) {
  const spaced = text.replace(/\+/g, ' ')
  try {
    return decodeURIComponent(spaced)
  } catch {
    return spaced
  }
}

export function readQueryItems(query: string): QueryItem[] {
  return query
    .split('&')
    .filter(Boolean)
    .map(item => {
      const equals = item.indexOf('=')
      return equals < 0
        ? [decodeItem(item), '']
        : [decodeItem(item.slice(0, equals)), decodeItem(item.slice(equals + 1))]
    })
}

export const readQuery = (query: string): Record<string, string> => Object.fromEntries(readQueryItems(query))

export const writeQuery = (items: readonly QueryItem[]) =>
  items.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`).join('&')

interface ParsedAddress {
  scheme: string
  /** With its port, in lower case. */
  host: string
  rest: string
}

/**
 * Splits an address. Returns undefined for hosts with a user name, a backslash or anything else that a browser might
 * read differently, so that no such address passes for the maker's.
 */
function parseAddress(address: string): ParsedAddress | undefined {
  const [, scheme, host, rest] = /^([a-z][a-z\d+.-]*):\/\/([a-z\d.-]+(?::\d+)?)(?=[/?#]|$)(.*)$/is.exec(address) ?? []
  return scheme && host ? {scheme: scheme.toLowerCase(), host: host.toLowerCase(), rest: rest ?? ''} : undefined
}

const makerOrigins = MAKER_WEB_ORIGINS.map(parseAddress).filter(parsed => parsed !== undefined)

/** The path of an address on the maker's web sites, without its leading "/"; undefined for any other address. */
export function makerPath(address: string): string | undefined {
  const parsed = parseAddress(address)
  const isMaker =
    parsed &&
    makerOrigins.some(
      ({scheme, host}) => parsed.scheme === scheme && (parsed.host === host || parsed.host.endsWith(`.${host}`)),
    )
  return isMaker ? parsed.rest.replace(/^\//, '') : undefined
}

export const checkIsVakoUrl = (address: string | undefined) => makerPath(address ?? '') !== undefined

/** Like `checkIsVakoUrl`, without subdomains. Only these pages may get the session token or send one to the app. */
export function isMakerPage(address: string) {
  const parsed = parseAddress(address)
  return parsed !== undefined && makerOrigins.some(({scheme, host}) => parsed.scheme === scheme && parsed.host === host)
}

/** Match the login tokens in a query, with the separators before and after them. */
const LOGIN_TOKENS = [
  /([?&])(?:t?nftoken=[^&#\s]*(&|(?=[#\s]|$)))+/gi,
  // The same in an escaped address that is a parameter of another one.
  /(%3F|%26)(?:t?nftoken%3D(?:(?!%2[36])[^&#\s])*(%26|(?=%23|[&#\s]|$)))+/gi,
]

/** Removes login tokens from an address, or a text with addresses, before it is logged or shared. */
export const withoutLoginTokens = (text: string) =>
  LOGIN_TOKENS.reduce(
    // The separator before the tokens stays only if another parameter follows them.
    (rest, tokens) => rest.replace(tokens, (_found, before: string, after: string) => after && before),
    text,
  )

/** Decodes escaped letters, behind which the name of a token could hide, such as "%74nftoken". */
const withPlainLetters = (address: string) =>
  address.replace(/%(?:4[1-9a-f]|5[\da]|6[1-9a-f]|7[\da])/gi, decodeURIComponent)

/** Removes login tokens from a link from outside: they would open the maker's page as another user. */
export const withoutForeignLogin = (address: string) => withoutLoginTokens(withPlainLetters(address))

/** Adds the one-time token that signs the pro in on the maker's page. The rest of the address stays as it is. */
export function withTempToken(address: string, token: string): string {
  const [location = '', ...fragment] = address.split('#')
  const [page = '', query = ''] = location.split(/\?(.*)/s)
  const others = query.split('&').filter(item => item && !item.startsWith('tnftoken='))
  const withToken = `${page}?${[...others, `tnftoken=${encodeURIComponent(token)}`].join('&')}`
  return [withToken, ...fragment].join('#')
}

/** Release builds accept only https. */
export const isWebAddress = (text: string) => (CURRENT_ENV === 'release' ? /^https:\/\//i : /^https?:\/\//i).test(text)

/** Opens an address outside the app. Resolves with false if it is refused or no app can open it. */
export async function openAddress(address: string): Promise<boolean> {
  try {
    if (!(await links.canOpen(address))) return false
    await links.open(address)
    return true
  } catch {
    return false
  }
}

/** The id in the address of a video page. A bare id is returned unchanged. */
export function getYoutubeId(address: string | undefined): string {
  if (!address?.includes('https')) return address ?? ''
  const [path = '', query = ''] = address.replace(/#.*$/s, '').split('?')
  return readQuery(query).v || path.slice(path.lastIndexOf('/') + 1)
}

const bannerSize = device.pixelRatio > 2 ? '!banner-3x' : '!banner-2x'

/** The address at which the maker's file server returns the picture in banner size. */
export const convertOss = (address: string) =>
  IMAGE_HOST_MARKER && address.includes(IMAGE_HOST_MARKER) ? address + bannerSize : address
