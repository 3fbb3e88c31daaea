import {View, type ViewStyle} from 'react-native'
import type {GradientProps} from './types'

export function Gradient({colors, locations, angle = 180, style, children}: GradientProps) {
  const stops = colors.map((color, at) => {
    const location = locations?.[at]
    return location === undefined ? color : `${color} ${location * 100}%`
  })
  // Only a browser's views know this style.
  const background = {backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})`} as ViewStyle
  return <View style={[style, background]}>{children}</View>
}

export type * from './types'
