import {LinearGradient} from 'expo-linear-gradient'
import type {GradientProps} from './types'

export function Gradient({colors, locations, angle = 180, style, children}: GradientProps) {
  const turn = (angle * Math.PI) / 180
  const [x, y] = [Math.sin(turn), -Math.cos(turn)]
  // Half the length of the gradient, so that it reaches the corners, as in CSS.
  const half = (Math.abs(x) + Math.abs(y)) / 2
  return (
    <LinearGradient
      colors={colors}
      locations={locations}
      style={style}
      start={{x: 0.5 - x * half, y: 0.5 - y * half}}
      end={{x: 0.5 + x * half, y: 0.5 + y * half}}
    >
      {children}
    </LinearGradient>
  )
}

export type * from './types'
