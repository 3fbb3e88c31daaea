import {memo, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {CachedPicture} from '@/platform/image'

interface ResponsiveFastImageProps {
  source: {uri?: string}
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center'
  style?: StyleProp<ViewStyle>
  accessibilityLabel?: string
  testID?: string
}

/** A picture as wide as its container and as high as its proportions require. It takes no space until it has loaded. */
export const ResponsiveFastImage = memo(function ResponsiveFastImage({
  source,
  resizeMode = device.os === 'android' ? 'contain' : 'cover',
  style,
  ...rest
}: ResponsiveFastImageProps) {
  const [width, setWidth] = useState(0)
  const [loaded, setLoaded] = useState({uri: '', heightPerWidth: 0})
  const height = loaded.uri === source.uri ? width * loaded.heightPerWidth : 0
  return (
    <View style={[style, styles.box, {height}]} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
      {!!source.uri && width > 0 && (
        <CachedPicture
          {...rest}
          source={source}
          resizeMode={resizeMode}
          // The picture has a size even while it is hidden, because phones do not load a picture without one.
          style={[styles.picture, {width, height: height || width}]}
          onLoad={size => {
            if (size.width > 0) setLoaded({uri: source.uri ?? '', heightPerWidth: size.height / size.width})
          }}
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  box: {width: '100%', overflow: 'hidden'},
  picture: {position: 'absolute', left: 0, top: 0},
})
