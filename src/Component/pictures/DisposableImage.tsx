import {memo} from 'react'
import {Image, type ImageProps} from 'react-native'

/** Drawn once: a fixed picture costs nothing when its list or form draws again. */
export const DisposableImage = memo(
  function DisposableImage(props: ImageProps) {
    return <Image {...props} />
  },
  () => true,
)
