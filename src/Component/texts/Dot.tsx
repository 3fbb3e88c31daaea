import {memo, useMemo} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {colorTokens} from '../tokens'

interface DotProps {
  size?: number
  color?: string
  containerStyle?: StyleProp<ViewStyle>
}

export const Dot = memo(function Dot({size = 2, color = colorTokens.grey, containerStyle}: DotProps) {
  const circle = useMemo<ViewStyle>(
    () => ({width: size, height: size, borderRadius: size / 2, overflow: 'hidden', backgroundColor: color}),
    [size, color],
  )
  return (
    <View style={containerStyle}>
      <View style={circle} />
    </View>
  )
})
