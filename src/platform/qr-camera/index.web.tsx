import QrScanner from 'qr-scanner'
import {useEffect, useRef} from 'react'
import createElement from 'react-native-web/dist/exports/createElement'
import {arrivals} from '../browser/phone'
import type {QrCameraProps, QrReading} from './types'

/** Enough to feel immediate, few enough for a small phone. */
const READS_PER_SECOND = 5

/** The web camera, or a code that somebody holds before it by `phone.scan`. */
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
    const tell = (reading: QrReading) => {
      if (!latest.current.isPaused) latest.current.onRead(reading)
    }
    const created = new QrScanner(
      element,
      ({data, cornerPoints}) => tell({text: data, origin: originIn(element, cornerPoints)}),
      {
        returnDetailedScanResult: true,
        maxScansPerSecond: READS_PER_SECOND,
        calculateScanRegion: ({videoWidth: width, videoHeight: height}) => {
          // The whole picture, made smaller: codes beside the window are read as well.
          const scale = Math.min(1, 800 / Math.max(width, height))
          return {x: 0, y: 0, width, height, downScaledWidth: width * scale, downScaledHeight: height * scale}
        },
      },
    )
    scanner.current = created
    const release = arrivals.scan.on((text, origin) =>
      tell({text, origin: origin ?? {x: element.clientWidth / 2, y: element.clientHeight / 2}}),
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

/** From the camera's picture to the view, which shows the middle of it. */
function originIn(element: HTMLVideoElement, corners: QrScanner.Point[]) {
  const {clientWidth, clientHeight, videoWidth, videoHeight} = element
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight)
  return {
    x: Math.min(...corners.map(({x}) => x)) * scale + (clientWidth - videoWidth * scale) / 2,
    y: Math.min(...corners.map(({y}) => y)) * scale + (clientHeight - videoHeight * scale) / 2,
  }
}

export type * from './types'
