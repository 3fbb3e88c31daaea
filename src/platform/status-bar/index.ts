import {setStatusBarStyle} from 'expo-status-bar'
import {barBackground} from './background'
import type {StatusBar} from './types'

export const statusBar: StatusBar = {
  setStyle: (style, animated) => setStatusBarStyle(style === 'dark-content' ? 'dark' : 'light', animated),
  setBackground: color => {
    barBackground.color = color
    barBackground.onChange.emit()
  },
}

export type * from './types'
