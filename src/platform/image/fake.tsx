import {Image} from 'react-native'
import type {CachedPictureProps} from './types'

export const CachedPicture = ({source, style, accessibilityLabel, testID, onLoad, onError}: CachedPictureProps) => (
  <Image
    source={source as {uri: string}}
    style={style}
    accessibilityLabel={accessibilityLabel}
    testID={testID}
    onLoad={event => onLoad?.(event.nativeEvent?.source ?? {width: 0, height: 0})}
    onError={onError}
  />
)

export type * from './types'
