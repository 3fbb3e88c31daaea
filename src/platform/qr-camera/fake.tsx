import {View} from 'react-native'
import type {QrCameraProps} from './types'

/** An empty view, which reads no codes. */
export const QrCamera = (_: QrCameraProps) => <View />

export type * from './types'
