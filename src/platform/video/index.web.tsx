import createElement from 'react-native-web/dist/exports/createElement'
import type {VideoViewProps} from './types'

export const VideoView = ({uri, style, label, autoPlay, onEnd, onError}: VideoViewProps) =>
  createElement('video', {
    src: uri,
    controls: true,
    autoPlay,
    playsInline: true,
    'aria-label': label,
    style: [{objectFit: 'contain', backgroundColor: 'black'}, style],
    onEnded: onEnd,
    onError,
  })

export type * from './types'
