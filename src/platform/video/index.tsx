import {useVideoPlayer, VideoView as PhoneVideo} from 'expo-video'
import {useEffect} from 'react'
import type {VideoViewProps} from './types'

export function VideoView({uri, style, label, autoPlay, isPaused, onEnd, onError}: VideoViewProps) {
  const player = useVideoPlayer(uri, created => {
    created.allowsExternalPlayback = false
    if (autoPlay) created.play()
  })
  useEffect(() => {
    if (isPaused) player.pause()
  }, [player, isPaused])
  useEffect(() => {
    const subscriptions = [
      player.addListener('playToEnd', () => onEnd?.()),
      player.addListener('statusChange', ({status}) => status === 'error' && onError?.()),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [player, onEnd, onError])
  return <PhoneVideo player={player} style={style} contentFit="contain" nativeControls accessibilityLabel={label} />
}

export type * from './types'
