/** Scripts cannot set the `Cookie` header, so these cookies are stored in the browser just before a request is sent. */
const names = ['nftoken', 'localeId', 'nfcountry']

/** Cookies of a page that was loaded over HTTPS are never sent over plain HTTP. */
const attributes = `; path=/; SameSite=Lax${window.location.protocol === 'https:' ? '; Secure' : ''}`

export const writeCookies = (header: string): void => {
  for (const pair of header.split(';')) {
    const equals = pair.indexOf('=')
    const name = pair.slice(0, equals).trim()
    if (equals > 0 && names.includes(name)) document.cookie = `${name}=${pair.slice(equals + 1).trim()}${attributes}`
  }
}

export const clearCookies = (): void => names.forEach(name => void (document.cookie = `${name}=; path=/; max-age=0`))
