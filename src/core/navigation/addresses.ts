import {CURRENT_ENV, IMAGE_HOST_MARKER, MAKER_WEB_ORIGINS} from '@/buildSettings'
import {device} from '@/platform/device'
import {links} from '@/platform/links'

export type QueryItem = [name: string, value: string]

/** Text with a broken percent escape is taken as it stands: an outside address must never stop the app. */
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

interface Place {
  scheme: string
  /** With its port, in lower case. */
  host: string
  rest: string
}

/**
 * Where an address leads. Hosts with a user name, a backslash or anything else that a browser would read
 * differently from us count as unknown, so that no such address passes for the maker's.
 */
function placeOf(address: string): Place | undefined {
  const [, scheme, host, rest] = /^([a-z][a-z\d+.-]*):\/\/([a-z\d.-]+(?::\d+)?)(?=[/?#]|$)(.*)$/is.exec(address) ?? []
  return scheme && host ? {scheme: scheme.toLowerCase(), host: host.toLowerCase(), rest: rest ?? ''} : undefined
}

const makerPlaces = MAKER_WEB_ORIGINS.map(placeOf).filter(place => place !== undefined)

/** The path of an address of the maker's web sites, without its leading "/"; nothing for any other address. */
export function makerPath(address: string): string | undefined {
  const place = placeOf(address)
  const isMaker =
    place &&
    makerPlaces.some(
      ({scheme, host}) => place.scheme === scheme && (place.host === host || place.host.endsWith(`.${host}`)),
    )
  return isMaker ? place.rest.replace(/^\//, '') : undefined
}

export const checkIsVakoUrl = (address: string | undefined) => makerPath(address ?? '') !== undefined

/** Stricter than `checkIsVakoUrl`: only these pages are handed the session and may hand one over. */
export function isMakerPage(address: string) {
  const place = placeOf(address)
  return place !== undefined && makerPlaces.some(({scheme, host}) => place.scheme === scheme && place.host === host)
}

/** Login tokens side by side, with the sign before them and the one that leads on to another item. */
const LOGIN_TOKENS = [
  /([?&])(?:t?nftoken=[^&#\s]*(&|(?=[#\s]|$)))+/gi,
  // In an address that is itself an item of another one.
  /(%3F|%26)(?:t?nftoken%3D(?:(?!%2[36])[^&#\s])*(%26|(?=%23|[&#\s]|$)))+/gi,
]

/** Fit for others' eyes: an address, or a text with one, without the tokens that would sign its reader in. */
export const withoutLoginTokens = (text: string) =>
  LOGIN_TOKENS.reduce(
    (rest, tokens) => rest.replace(tokens, (_found, before: string, after: string) => after && before),
    text,
  )

/** A letter may stand there as an escape, and the name of a token with it be hidden. */
const withPlainLetters = (address: string) =>
  address.replace(/%(?:4[1-9a-f]|5[\da]|6[1-9a-f]|7[\da])/gi, decodeURIComponent)

/** For a link that anybody may have written: no page of the maker's opens in the name of its sender. */
export const inOwnName = (address: string) => withoutLoginTokens(withPlainLetters(address))

/** The maker's page with the token that signs its reader in, once; all else in the address stays as it was. */
export function withTempToken(address: string, token: string): string {
  const [location = '', ...fragment] = address.split('#')
  const [page = '', query = ''] = location.split(/\?(.*)/s)
  const others = query.split('&').filter(item => item && !item.startsWith('tnftoken='))
  const withToken = `${page}?${[...others, `tnftoken=${encodeURIComponent(token)}`].join('&')}`
  return [withToken, ...fragment].join('#')
}

/** Store builds open nothing that travels in the clear. */
export const isWebAddress = (text: string) => (CURRENT_ENV === 'release' ? /^https:\/\//i : /^https?:\/\//i).test(text)

/** The one way out of the app. False when the address is refused or nothing on the phone opens it. */
export async function openAddress(address: string): Promise<boolean> {
  try {
    if (!(await links.canOpen(address))) return false
    await links.open(address)
    return true
  } catch {
    return false
  }
}

/** The id in the address of a video page; an id alone comes back as it is. */
export function getYoutubeId(address: string | undefined): string {
  if (!address?.includes('https')) return address ?? ''
  const [path = '', query = ''] = address.replace(/#.*$/s, '').split('?')
  return readQuery(query).v || path.slice(path.lastIndexOf('/') + 1)
}

const bannerSize = device.pixelRatio > 2 ? '!banner-3x' : '!banner-2x'

/** The maker's file server cuts its pictures to the size of a banner when the address asks for it. */
export const convertOss = (address: string) =>
  IMAGE_HOST_MARKER && address.includes(IMAGE_HOST_MARKER) ? address + bannerSize : address
