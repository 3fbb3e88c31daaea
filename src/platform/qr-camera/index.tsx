import {CameraView} from 'expo-camera'
import type {BarcodeScanningResult} from 'expo-camera'
import {useEffect, useRef} from 'react'
import {StyleSheet} from 'react-native'
import type {QrCameraProps} from './types'

const onlyQr = {barcodeTypes: ['qr' as const]}

export function QrCamera({isPaused, onRead, onFailure}: QrCameraProps) {
  const camera = useRef<CameraView>(null)
  const wasPaused = useRef(false)
  useEffect(() => {
    if (wasPaused.current === isPaused) return
    wasPaused.current = isPaused
    // This fails if the camera has just been unmounted.
    camera.current?.[isPaused ? 'pausePreview' : 'resumePreview']().catch(() => undefined)
  }, [isPaused])
  return (
    <CameraView
      ref={camera}
      mute
      style={StyleSheet.absoluteFill}
      barcodeScannerSettings={onlyQr}
      onBarcodeScanned={
        isPaused ? undefined : ({data, bounds}: BarcodeScanningResult) => onRead({text: data, origin: bounds.origin})
      }
      onMountError={onFailure}
    />
  )
}

export type * from './types'
