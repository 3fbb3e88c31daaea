import {View, type ViewStyle} from 'react-native'
import createElement from 'react-native-web/dist/exports/createElement'
import type {CachedPictureProps} from './types'

const fits = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down'} as const

const addressOf = (source: CachedPictureProps['source'] | string): string | undefined => {
  const one = Array.isArray(source) ? source[0] : source
  // A picture of the bundle is its address already.
  return typeof one === 'string' ? one : typeof one === 'object' ? one.uri : undefined
}

/** The browser's own picture element: its cache keeps what was loaded. */
export function CachedPicture(props: CachedPictureProps) {
  const {source, style, resizeMode = 'cover', tintColor, onLoad, onError, accessibilityLabel, testID} = props
  const src = addressOf(source)
  // Without an address the element would show a broken picture.
  if (!src) return <View style={style as ViewStyle} testID={testID} />

  const picture = createElement('img', {
    src,
    alt: accessibilityLabel ?? '',
    draggable: false,
    decoding: 'async',
    testID,
    style: [{objectFit: fits[resizeMode], maxWidth: '100%'}, style, tintColor ? {opacity: 0} : null],
    onLoad: ({currentTarget}: {currentTarget: HTMLImageElement}) =>
      onLoad?.({width: currentTarget.naturalWidth, height: currentTarget.naturalHeight}),
    onError: () => onError?.(),
  })
  if (!tintColor) return picture

  // The picture's shape cut out of the colour.
  const shape = `url(${JSON.stringify(src)}) center / ${resizeMode === 'stretch' ? '100% 100%' : fits[resizeMode]} no-repeat`
  return (
    <View>
      {picture}
      {createElement('span', {'aria-hidden': true, style: {position: 'absolute', inset: 0, backgroundColor: tintColor, mask: shape}})}
    </View>
  )
}

export type * from './types'
