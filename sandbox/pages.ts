/** Stand-ins for pages of the company's web site, which the app shows in its web view. */
import {escapeHtml} from './kit'

interface Page {
  title: [chinese: string, english: string]
  text: [chinese: string, english: string]
}

const pages: Record<string, Page> = {
  '': {
    title: ['Vako', 'Vako'],
    text: ['香港專家服務平台，客戶在此找到合適的專家。', 'Where customers in Hong Kong find the right pro.'],
  },
  about: {
    title: ['關於我們', 'About us'],
    text: ['我們把客戶和專家連在一起。', 'We bring customers and pros together.'],
  },
  enterprise: {
    title: ['企業方案', 'For companies'],
    text: ['為公司度身訂造的服務方案。', 'Plans made to measure for companies.'],
  },
  'monthly-pass': {
    title: ['月費計劃', 'Monthly pass'],
    text: ['每月固定費用，報價更划算。', 'One fee a month, cheaper quotes.'],
  },
  'quote-tips': {
    title: ['報價貼士', 'Tips for your quotes'],
    text: [
      '越早報價，越易被聘用。清楚說明價錢包括甚麼，並以一個問題作結。',
      'Early quotes are hired more often. Say what your price includes, and end with a question.',
    ],
  },
  'profile-guide': {
    title: ['如何撰寫高效檔案', 'A profile that gets you hired'],
    text: [
      '上載清晰的相片，介紹你的經驗，並列明收費。',
      'Show clear pictures, tell of your experience and name your prices.',
    ],
  },
  terms: {
    title: ['服務條款', 'Terms of service'],
    text: ['使用本服務即表示你同意以下條款。', 'By using the service you agree to these terms.'],
  },
  privacy: {
    title: ['隱私政策', 'Privacy policy'],
    text: ['我們只為提供服務而使用你的資料。', 'We use your data only to provide the service.'],
  },
  'live-chat': {
    title: ['聯絡我們 Contact us', 'Contact us'],
    text: ['職員很快便會回覆。 Our staff will answer soon.', 'Our staff will answer soon.'],
  },
  cancellation: {
    title: ['取消政策', 'Cancellation'],
    text: ['付款後如需取消，請於七天內聯絡客服。', 'To cancel after paying, please contact us within seven days.'],
  },
  'home-care-cancellation': {
    title: ['取消家居服務', 'Cancelling home care'],
    text: ['服務開始前 24 小時可免費取消。', 'Free of charge until 24 hours before the service.'],
  },
  'booking-cancellation': {
    title: ['取消預約', 'Cancelling a booking'],
    text: ['請於預約前一天通知商戶。', 'Please tell the merchant a day ahead.'],
  },
  bill: {title: ['帳單', 'Bill'], text: ['你的帳單詳情。', 'The details of your bill.']},
}

/**
 * On a phone the app injects its bridge into every page. In a browser it cannot reach into an iframe,
 * so the page brings the same bridge and posts messages to its parent window.
 */
const bridge = `
if (!window.ReactNativeWebView && window.parent !== window) {
  const post = message => window.parent.postMessage(JSON.stringify(message), location.origin)
  const push = history.pushState.bind(history)
  history.pushState = (...step) => { post({history: 1}); push(...step) }
  document.addEventListener('click', event => {
    const link = event.target.closest && event.target.closest('a')
    const address = link && link.getAttribute('href')
    if (address && address.startsWith('http')) { event.preventDefault(); post({link: address}) }
  }, true)
  window.onLoginFromWeb = token => post({auth: token})
  window.onShareClick = (message, url, title) => post({share: {message, url, title}})
  window.onExtLinkClick = address => post({link: address})
  window.onCalendarClick = (id, startDate, endDate, name, address, link) =>
    post({calendar: {id, startDate, endDate, name, address, link}})
}
document.getElementById('share').onclick = () => window.onShareClick && window.onShareClick(document.title, location.href, document.title)
document.getElementById('more').onclick = () => {
  history.pushState({}, '', '#more')
  document.getElementById('details').hidden = false
}
window.onpopstate = () => { document.getElementById('details').hidden = location.hash !== '#more' }`

export const webSitePage = (path: string): string | undefined => {
  const [, locale = '', name = ''] = /^\/(zh-hk|zh-tw|en|en-sg|th-th)(?:\/(.*))?$/.exec(path) ?? []
  if (!locale && path !== '/') return undefined
  const english = locale !== '' && !locale.startsWith('zh')
  const pageName = name.split('/')[0] ?? ''
  const page = (Object.hasOwn(pages, pageName) && pages[pageName]) || {
    title: [name, name],
    text: ['這是網站的一頁。', 'A page of the web site.'],
  }
  const [title, text] = english ? [page.title[1], page.text[1]] : [page.title[0], page.text[0]]
  const localized = (chinese: string, inEnglish: string) => (english ? inEnglish : chinese)
  return `<!doctype html>
<html lang="${english ? 'en' : 'zh-Hant'}">
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  body { margin: 0; padding: 24px 16px; font: 16px/1.6 -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif; color: #323740 }
  h1 { font-size: 24px; margin: 0 0 8px }
  button { display: block; width: 100%; margin: 12px 0; padding: 12px; border: 1px solid #2cb5ba; border-radius: 25px; background: #fff; color: #12777b; font: inherit; font-weight: 600 }
  a { color: #12777b }
</style>
<h1>${escapeHtml(title)}</h1>
<p>${escapeHtml(text)}</p>
<button id="more">${localized('了解更多', 'More')}</button>
<p id="details" hidden>${localized('更多內容。', 'More about it.')}</p>
<button id="share">${localized('分享', 'Share')}</button>
<p><a href="https://www.example.org/help">${localized('外部網頁', 'An outside page')}</a></p>
<script>${bridge}</script>
</html>`
}
