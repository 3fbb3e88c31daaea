import type {StatusBar} from './types'

/** Browsers on phones colour their own bar in the page's theme colour. */
const themeColor = (): HTMLMetaElement => {
  const existing = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]')
  if (existing) return existing
  const meta = document.createElement('meta')
  meta.name = 'theme-color'
  document.head.append(meta)
  return meta
}

export const statusBar: StatusBar = {
  setStyle: () => {},
  setBackground: color => void (themeColor().content = color),
  cover: () => () => {},
}

export type * from './types'
