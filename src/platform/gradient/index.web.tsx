import {View, type ViewStyle} from 'react-native'
import type {GradientProps} from './types'

export function Gradient({colors, locations, angle = 180, style, children}: GradientProps) {
  const stops = colors.map((color, index) => {
    const location = locations?.[index]
    return location === undefined ? color : `${color} ${location * 100}%`
  })
  // React Native's types lack this style, which exists only on the web.
  const background = {backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})`} as ViewStyle
  return <View style={[style, background]}>{children}</View>
}

export type * from './types'
