/** Scripts may not set the `Cookie` header, so the browser gets real cookies just before a request leaves. */
const names = ['nftoken', 'localeId', 'nfcountry']

/** A page that came over a safe line keeps its session off every other one. */
const rules = `; path=/; SameSite=Lax${window.location.protocol === 'https:' ? '; Secure' : ''}`

export const writeCookies = (header: string): void => {
  for (const pair of header.split(';')) {
    const at = pair.indexOf('=')
    const name = pair.slice(0, at).trim()
    if (at > 0 && names.includes(name)) document.cookie = `${name}=${pair.slice(at + 1).trim()}${rules}`
  }
}

export const clearCookies = (): void => names.forEach(name => void (document.cookie = `${name}=; path=/; max-age=0`))
