import type {StatusBar, StatusBarStyle} from './types'

export const fakeStatusBar = {style: 'dark-content' as StatusBarStyle, background: ''}

export const statusBar: StatusBar = {
  setStyle: style => void (fakeStatusBar.style = style),
  setBackground: color => void (fakeStatusBar.background = color),
}

export type * from './types'
