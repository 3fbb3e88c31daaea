import {checkIsVakoUrl, isMakerPage, openAddress, withoutLoginTokens} from '../navigation/addresses'
import {share} from '@/platform/share'
import type {WebViewMessage} from '@/platform/web-view/types'

/**
 * Runs in every page after it has loaded. Pages tell the app of their history steps, share and open addresses
 * through it; links to other places open outside, so that the page stays.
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

/** Pages share their own address, in which they got the pro's session. That is for nobody else. */
function shareable({message, url, title}: NonNullable<PageMessage['share']>) {
  const [text, address] = [message, url].map(part => part && withoutLoginTokens(String(part)))
  // An iPhone takes what is no web address for a file of the app, and would attach it.
  return {message: text, url: address && /^https?:\/\//i.test(address) ? address : undefined, title}
}

/** The way out of a page. What signs the pro in there goes to none but the maker's own pages. */
export const openFromPage = (address: string) =>
  void openAddress(checkIsVakoUrl(address) ? address : withoutLoginTokens(address))

interface PageListeners {
  onHistoryStep: () => void
  onSession: (token: string) => void
}

/** Does the one thing that a page asks for. Whatever is wrong with the request, the page hears nothing of it. */
export function answerPage({text, pageUrl}: WebViewMessage, {onHistoryStep, onSession}: PageListeners) {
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
