import {memo} from 'react'
import {Image, type ImageProps} from 'react-native'

/** Renders only once, for pictures whose props never change. */
export const DisposableImage = memo(
  function DisposableImage(props: ImageProps) {
    return <Image {...props} />
  },
  () => true,
)
