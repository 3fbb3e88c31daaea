import {BugReporter, isMakerPage, navigationService, openAddress, withTempToken} from '@/core'
import {fetchTempToken} from './requests'

/** Opens the maker's own pages inside the app, with the pro signed in, and all others outside it. */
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
    // Without a token the page still opens, but the pro is not signed in there.
    BugReporter.logError(error)
  }
  navigationService.navigate({routeName: 'WebView', params: {uri}})
}
