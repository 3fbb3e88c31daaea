import {API_URL} from '@/buildSettings'

/** What another person sent opens and plays over a safe line only; a sandbox on this machine has none. */
const isSafe = (address: string): boolean =>
  /^https:\/\//i.test(address) || (API_URL.startsWith('http://') && address.startsWith(`${API_URL}/`))

export const isSafeMedia = (address: string | undefined): address is string => address !== undefined && isSafe(address)

/** A page as it stands in a text, at its safe address. */
export const safePage = (address: string): string =>
  isSafe(address) ? address : `https://${address.replace(/^http:\/\//i, '')}`

/** Whole minutes and seconds, "01:05". */
export function clockTime(ms: number): string {
  const seconds = Math.floor(ms / 1000)
  const two = (value: number) => String(value).padStart(2, '0')
  return `${two(Math.floor(seconds / 60))}:${two(seconds % 60)}`
}

export const kilobytes = (bytes: number): string => `${Math.round(bytes / 1000)}KB`
