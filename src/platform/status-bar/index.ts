import {setStatusBarStyle} from 'expo-status-bar'
import {barBackground} from './background'
import type {StatusBar, StatusBarStyle} from './types'

/** White under the half-transparent black of a layer. */
const DIMMED = '#7F7F7F'

let screenStyle: StatusBarStyle = 'dark-content'
let screenBackground = barBackground.color
let covers = 0

const showStyle = (animated?: boolean) =>
  setStatusBarStyle(covers > 0 || screenStyle === 'light-content' ? 'light' : 'dark', animated)
const showBackground = () => {
  barBackground.color = covers > 0 ? DIMMED : screenBackground
  barBackground.changes.emit()
}
const changeCovers = (change: number) => {
  covers += change
  showStyle()
  showBackground()
}

export const statusBar: StatusBar = {
  setStyle: (style, animated) => {
    screenStyle = style
    showStyle(animated)
  },
  setBackground: color => {
    screenBackground = color
    showBackground()
  },
  cover: () => {
    changeCovers(1)
    return () => changeCovers(-1)
  },
}

export type * from './types'
