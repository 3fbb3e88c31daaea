import {StyleSheet, View, type ViewStyle} from 'react-native'
import createElement from 'react-native-web/dist/exports/createElement'
import type {CachedPictureProps} from './types'

const fits = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down'} as const

const addressOf = (source: CachedPictureProps['source'] | string): string | undefined => {
  const first = Array.isArray(source) ? source[0] : source
  // An imported picture is already a URL.
  return typeof first === 'string' ? first : typeof first === 'object' ? first.uri : undefined
}

/** A plain `img`: the browser itself caches pictures. */
export function CachedPicture(props: CachedPictureProps) {
  const {source, style, resizeMode = 'cover', tintColor, onLoad, onError, accessibilityLabel, testID} = props
  const src = addressOf(source)
  // Without a URL the `img` would show a broken picture.
  if (!src) return <View style={style as ViewStyle} testID={testID} />

  // Unlike other elements, an `img` with all four sides pinned still keeps its own size.
  const isAbsolute = StyleSheet.flatten(style)?.position === 'absolute'
  const picture = (imageStyle: unknown) =>
    createElement('img', {
      // Otherwise a recycled list row would briefly show the previous row's picture.
      key: src,
      src,
      alt: accessibilityLabel ?? '',
      draggable: false,
      decoding: 'async',
      testID,
      style: [{objectFit: fits[resizeMode], flexShrink: 0}, isAbsolute && {width: '100%', height: '100%'}, imageStyle],
      onLoad: ({currentTarget}: {currentTarget: HTMLImageElement}) =>
        onLoad?.({width: currentTarget.naturalWidth, height: currentTarget.naturalHeight}),
      onError: () => onError?.(),
    })
  if (!tintColor) return picture(style)

  // Tints by using the picture as a mask. The invisible `img` still reports loading and errors, and has the label.
  const shape = {
    backgroundColor: tintColor,
    maskImage: `url(${JSON.stringify(src)})`,
    maskSize: resizeMode === 'stretch' ? '100% 100%' : resizeMode === 'cover' ? 'cover' : 'contain',
    maskPosition: 'center',
    maskRepeat: 'no-repeat',
  }
  return (
    <View style={style as ViewStyle}>
      {picture({...fill, opacity: 0})}
      {createElement('span', {'aria-hidden': true, style: {...fill, ...shape}})}
    </View>
  )
}

const fill = {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'}

export type * from './types'
