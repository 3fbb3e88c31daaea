/** Writes a value as JavaScript for a script tag, which no text in the value can close. */
export const asScript = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c')

const bridge = `
window.ReactNativeWebView={postMessage:function(text){parent.postMessage(String(text),'*')}};
addEventListener('message',function(event){
  if(event.source===parent&&event.data&&typeof event.data.run==='string')(0,eval)(event.data.run)
});`

const script = (code: string) => `<script>(0,eval)(${asScript(code)})</script>`

/** Builds an inline page with its scripts and a connection to the app, for a frame without access to anything else. */
export const inlinePage = (page: {html: string; baseUrl?: string; after?: string}): string => {
  const base = page.baseUrl ? `<base href="${page.baseUrl.replace(/&/g, '&amp;').replace(/"/g, '&quot;')}">` : ''
  const head = `${base}${script(bridge)}`
  const tail = page.after ? script(`addEventListener('load',function(){(0,eval)(${asScript(page.after)})})`) : ''
  // The doctype must come first, or the browser renders the page in quirks mode.
  const type = /^\s*<!doctype[^>]*>/i.exec(page.html)?.[0] ?? '<!doctype html>'
  return `${type}${head}${page.html.replace(/^\s*<!doctype[^>]*>/i, '')}${tail}`
}
