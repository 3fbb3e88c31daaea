import {useVideoPlayer, VideoView as PhoneVideo} from 'expo-video'
import {useEffect} from 'react'
import type {VideoViewProps} from './types'

export function VideoView({uri, style, label, autoPlay, isPaused}: VideoViewProps) {
  const player = useVideoPlayer(uri, created => {
    created.allowsExternalPlayback = false
    if (autoPlay) created.play()
  })
  useEffect(() => {
    if (isPaused) player.pause()
  }, [player, isPaused])
  return <PhoneVideo player={player} style={style} contentFit="contain" nativeControls accessibilityLabel={label} />
}

export type * from './types'
