import type {StatusBar} from './types'

export const statusBar: StatusBar = {setStyle: () => {}, setBackground: () => {}, cover: () => () => {}}

export type * from './types'
