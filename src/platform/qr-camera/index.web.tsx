import QrScanner from 'qr-scanner'
import {useEffect, useRef} from 'react'
import createElement from 'react-native-web/dist/exports/createElement'
import {phoneEvents} from '../browser/phone'
import type {QrCameraProps, QrReading} from './types'

/** Enough to feel immediate, few enough for a small phone. */
const READS_PER_SECOND = 5

/** Reads codes from the webcam, and those that `phone.scan` sends. */
export function QrCamera({isPaused, onRead, onFailure}: QrCameraProps) {
  const video = useRef<HTMLVideoElement>(null)
  const scanner = useRef<QrScanner>(null)
  const latest = useRef({isPaused, onRead, onFailure})
  useEffect(() => {
    latest.current = {isPaused, onRead, onFailure}
  })

  useEffect(() => {
    const element = video.current
    if (!element) return
    const report = (reading: QrReading) => {
      if (!latest.current.isPaused) latest.current.onRead(reading)
    }
    const created = new QrScanner(
      element,
      ({data, cornerPoints}) => report({text: data, origin: originIn(element, cornerPoints)}),
      {
        returnDetailedScanResult: true,
        maxScansPerSecond: READS_PER_SECOND,
        calculateScanRegion: ({videoWidth: width, videoHeight: height}) => {
          // Scans the whole picture, made smaller, and not just its middle.
          const scale = Math.min(1, 800 / Math.max(width, height))
          return {x: 0, y: 0, width, height, downScaledWidth: width * scale, downScaledHeight: height * scale}
        },
      },
    )
    scanner.current = created
    const release = phoneEvents.scan.on((text, origin) =>
      report({text, origin: origin ?? {x: element.clientWidth / 2, y: element.clientHeight / 2}}),
    )
    return () => {
      release()
      created.destroy()
      scanner.current = null
    }
  }, [])

  useEffect(() => {
    if (isPaused) void scanner.current?.pause()
    else scanner.current?.start().catch(() => latest.current.onFailure())
  }, [isPaused])

  return createElement('video', {
    ref: video,
    muted: true,
    playsInline: true,
    'aria-hidden': true,
    style: {position: 'absolute', width: '100%', height: '100%', objectFit: 'cover'},
  })
}

/** Converts a position in the camera's picture to one in the view, which shows the middle of the picture. */
function originIn(element: HTMLVideoElement, corners: QrScanner.Point[]) {
  const {clientWidth, clientHeight, videoWidth, videoHeight} = element
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight)
  return {
    x: Math.min(...corners.map(({x}) => x)) * scale + (clientWidth - videoWidth * scale) / 2,
    y: Math.min(...corners.map(({y}) => y)) * scale + (clientHeight - videoHeight * scale) / 2,
  }
}

export type * from './types'
