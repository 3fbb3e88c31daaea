/** A value in a script of a page; no text in it can end that script. */
export const asScript = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c')

const bridge = `
window.ReactNativeWebView={postMessage:function(text){parent.postMessage(String(text),'*')}};
addEventListener('message',function(event){
  if(event.source===parent&&event.data&&typeof event.data.run==='string')(0,eval)(event.data.run)
});`

const script = (code: string) => `<script>(0,eval)(${asScript(code)})</script>`

/** An inline page with its scripts and a line to the app, for a frame that can reach nothing else. */
export const inlinePage = (page: {html: string; baseUrl?: string; after?: string}): string => {
  const base = page.baseUrl ? `<base href="${page.baseUrl.replace(/&/g, '&amp;').replace(/"/g, '&quot;')}">` : ''
  const head = `${base}${script(bridge)}`
  const tail = page.after ? script(`addEventListener('load',function(){(0,eval)(${asScript(page.after)})})`) : ''
  // A document type must stay in front, or the page is drawn by the rules of the nineties.
  const type = /^\s*<!doctype[^>]*>/i.exec(page.html)?.[0] ?? '<!doctype html>'
  return `${type}${head}${page.html.replace(/^\s*<!doctype[^>]*>/i, '')}${tail}`
}
