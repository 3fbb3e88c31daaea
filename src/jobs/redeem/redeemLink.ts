import {REDEEM_LINK_HOSTS} from '@/buildSettings'

/** Whether a scanned text is one of our own links. */
export const isRedeemLink = (text: string): boolean => REDEEM_LINK_HOSTS.some(host => text.includes(host))

/** The redeem code in a scanned link, if it has one. */
export function checkRedeemCode(text: string): string | undefined {
  const query = /\?([^#]*)/.exec(text)?.[1]
  return new URLSearchParams(query).get('redeemCode') || undefined
}
