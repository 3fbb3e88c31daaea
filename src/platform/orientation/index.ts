import {lockAsync, OrientationLock} from 'expo-screen-orientation'
import type {Orientation} from './types'

export const orientation: Orientation = {
  lock: to => lockAsync(to === 'portrait' ? OrientationLock.PORTRAIT_UP : OrientationLock.LANDSCAPE),
}

export type * from './types'
