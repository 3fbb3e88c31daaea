import {CURRENT_ENV} from '@/buildSettings'
import {BugReporter, isMakerPage, navigationService, openAddress} from '@/core'
import {fetchTempToken} from './requests'

/** Store builds open nothing that travels in the clear. */
export const isBannerLink = (link: string | undefined): link is string =>
  (CURRENT_ENV === 'release' ? /^https:\/\//i : /^https?:\/\//i).test(link ?? '')

/** The address with the login token in its query; all else in it stays as it was. */
export function withTempToken(link: string, token: string): string {
  const [address = '', ...fragment] = link.split('#')
  const [page = '', query = ''] = address.split(/\?(.*)/s)
  const others = query.split('&').filter(item => item && !item.startsWith('tnftoken='))
  const withToken = `${page}?${[...others, `tnftoken=${encodeURIComponent(token)}`].join('&')}`
  return [withToken, ...fragment].join('#')
}

/** The maker's pages open in the app with the pro signed in, all others outside of it. */
export async function openBannerLink(link: string): Promise<void> {
  if (!isMakerPage(link)) {
    await openAddress(link)
    return
  }
  let uri = link
  try {
    const {data: token} = await fetchTempToken()
    if (token) uri = withTempToken(link, token)
  } catch (error) {
    // The page is worth opening without a login, too.
    BugReporter.logError(error)
  }
  navigationService.navigate({routeName: 'WebView', params: {uri}})
}
