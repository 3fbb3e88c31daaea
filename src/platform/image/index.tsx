import {Image} from 'expo-image'
import type {CachedPictureProps} from './types'

const fits = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down'} as const

export function CachedPicture(props: CachedPictureProps) {
  const {source, style, resizeMode = 'cover', tintColor, onLoad, onError, accessibilityLabel, testID} = props
  return (
    <Image
      source={source as {uri?: string} | number}
      // Otherwise a recycled list row would briefly show the previous row's picture.
      recyclingKey={typeof source === 'object' && 'uri' in source ? source.uri : undefined}
      style={style}
      contentFit={fits[resizeMode]}
      tintColor={tintColor}
      cachePolicy="memory-disk"
      onLoad={event => onLoad?.({width: event.source.width, height: event.source.height})}
      onError={() => onError?.()}
      accessible={accessibilityLabel !== undefined}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
    />
  )
}

export type * from './types'
