import {useEffect, useRef} from 'react'
import createElement from 'react-native-web/dist/exports/createElement'
import type {VideoViewProps} from './types'

export function VideoView({uri, style, label, autoPlay, isPaused}: VideoViewProps) {
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    if (isPaused) video.current?.pause()
  }, [isPaused])
  return createElement('video', {
    ref: video,
    src: uri,
    controls: true,
    autoPlay,
    playsInline: true,
    'aria-label': label,
    style: [{objectFit: 'contain', backgroundColor: 'black'}, style],
  })
}

export type * from './types'
