import type {StatusBar, StatusBarStyle} from './types'

export const fakeStatusBar = {style: 'dark-content' as StatusBarStyle, background: '', covers: 0}

export const statusBar: StatusBar = {
  setStyle: style => void (fakeStatusBar.style = style),
  setBackground: color => void (fakeStatusBar.background = color),
  cover: () => {
    fakeStatusBar.covers++
    return () => void fakeStatusBar.covers--
  },
}

export type * from './types'
