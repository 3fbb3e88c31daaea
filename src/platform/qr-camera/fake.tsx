import {useEffect} from 'react'
import {View} from 'react-native'
import {createEmitter} from '../emitter'
import type {QrCameraProps, QrReading} from './types'

const readings = createEmitter<[QrReading]>()

/** `read` shows the camera a QR code. */
export const fakeQrCamera = {
  read: (text: string, origin = {x: 0, y: 0}) => readings.emit({text, origin}),
}

export function QrCamera({isPaused, onRead}: QrCameraProps) {
  useEffect(() => (isPaused ? undefined : readings.on(onRead)), [isPaused, onRead])
  return <View testID="qr-camera" aria-busy={!isPaused} />
}

export type * from './types'
