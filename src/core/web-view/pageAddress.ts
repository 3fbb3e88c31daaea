import {isMakerPage, readQueryItems, writeQuery} from '../navigation/addresses'
import type {QueryItem} from '../navigation/addresses'

const has = (items: readonly QueryItem[], name: string) => items.some(item => item[0] === name)

const withItem = (items: readonly QueryItem[], name: string, value: string): QueryItem[] => [
  ...items.filter(item => item[0] !== name),
  [name, value],
]

/**
 * The address to load in the web view. With `mobileApp` the page knows that it is shown in the app. The maker's own
 * pages also get the session token, unless the address already has a one-time token.
 */
export function pageAddress(uri: string, sessionToken?: string) {
  const [address = '', ...rest] = uri.split('#')
  const fragment = rest.length ? `#${rest.join('#')}` : ''
  const [base = '', query = ''] = address.split('?')

  let items = readQueryItems(query)
  if (sessionToken && !has(items, 'tnftoken') && isMakerPage(uri)) items = withItem(items, 'nftoken', sessionToken)
  if (!items.some(([name, value]) => name === 'mobileApp' && value)) items = withItem(items, 'mobileApp', 'true')

  const sorted = [...items].sort(([a], [b]) => (a < b ? -1 : a > b ? 1 : 0))
  return `${base}?${writeQuery(sorted)}${fragment}`
}
