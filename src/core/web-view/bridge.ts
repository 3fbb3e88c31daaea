import {checkIsVakoUrl, isMakerPage, openAddress, withoutLoginTokens} from '../navigation/addresses'
import {share} from '@/platform/share'
import type {WebViewMessage} from '@/platform/web-view/types'

/**
 * Injected into every page after it has loaded. It reports history steps to the app and lets the page share something,
 * open an address or sign the pro in. Links with a full address open outside the app, so that the page stays. The app
 * ignores `calendar` messages.
 */
export const PAGE_SCRIPT = `(function () {
  if (window.hasAppBridge) return
  window.hasAppBridge = true
  function post(message) { window.ReactNativeWebView.postMessage(JSON.stringify(message)) }
  var push = history.pushState
  history.pushState = function () {
    post({history: 1})
    return push.apply(history, arguments)
  }
  document.addEventListener('click', function (event) {
    var link = event.target.closest && event.target.closest('a')
    var address = link && link.getAttribute('href')
    if (!address || address.indexOf('http') !== 0) return
    event.preventDefault()
    post({link: address})
  }, true)
  window.onLoginFromWeb = function (token) { post({auth: token}) }
  window.onShareClick = function (message, url, title) { post({share: {message: message, url: url, title: title}}) }
  window.onExtLinkClick = function (address) { post({link: address}) }
  window.onCalendarClick = function (id, startDate, endDate, name, address, link) {
    post({calendar: {id: id, startDate: startDate, endDate: endDate, name: name, address: address, link: link}})
  }
})()
true`

interface PageMessage {
  history?: number
  share?: {message?: string; url?: string; title?: string}
  link?: string
  auth?: string
}

function readMessage(text: string): PageMessage {
  try {
    const message: unknown = JSON.parse(text)
    return typeof message === 'object' && message !== null ? message : {}
  } catch {
    return {}
  }
}

/** Removes login tokens: pages share their own address, which contains the pro's session token. */
function shareable({message, url, title}: NonNullable<PageMessage['share']>) {
  const [text, address] = [message, url].map(part => part && withoutLoginTokens(String(part)))
  // An iPhone would take anything but a web address for a file of the app, and attach that file.
  return {message: text, url: address && /^https?:\/\//i.test(address) ? address : undefined, title}
}

/** Opens a page's link outside the app. Login tokens in it are kept only for the maker's own sites. */
export const openFromPage = (address: string) =>
  void openAddress(checkIsVakoUrl(address) ? address : withoutLoginTokens(address))

interface PageListeners {
  onHistoryStep: () => void
  onSession: (token: string) => void
}

/** Carries out the action that a page's message requests. The page gets no reply, not even about errors. */
export function handlePageMessage({text, pageUrl}: WebViewMessage, {onHistoryStep, onSession}: PageListeners) {
  const message = readMessage(text)
  if (Number(message.history) > 0) {
    onHistoryStep()
  } else if (message.share) {
    share(shareable(message.share)).catch(() => {})
  } else if (message.link) {
    openFromPage(String(message.link))
  } else if (typeof message.auth === 'string' && message.auth && isMakerPage(pageUrl)) {
    onSession(message.auth)
  }
}
