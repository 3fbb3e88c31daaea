import {API_URL} from '@/buildSettings'

/** Links and files from other people open over HTTPS only, except those of a local sandbox, which has no HTTPS. */
const isSafe = (address: string): boolean =>
  /^https:\/\//i.test(address) || (API_URL.startsWith('http://') && address.startsWith(`${API_URL}/`))

export const isSafeMedia = (address: string | undefined): address is string => address !== undefined && isSafe(address)

/** The URL that opens a web address from a message, with HTTPS in place of HTTP. */
export const safePage = (address: string): string =>
  isSafe(address) ? address : `https://${address.replace(/^http:\/\//i, '')}`

/** Whole minutes and seconds, "01:05". */
export function clockTime(ms: number): string {
  const seconds = Math.floor(ms / 1000)
  const two = (value: number) => String(value).padStart(2, '0')
  return `${two(Math.floor(seconds / 60))}:${two(seconds % 60)}`
}

export const kilobytes = (bytes: number): string => `${Math.round(bytes / 1000)}KB`
