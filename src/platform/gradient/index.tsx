import {LinearGradient} from 'expo-linear-gradient'
import {pointsOf} from './direction'
import type {GradientProps} from './types'

export function Gradient({colors, locations, angle, start, end, style, children}: GradientProps) {
  const [from, to] = pointsOf({angle, start, end})
  return (
    <LinearGradient colors={colors} locations={locations} start={from} end={to} style={style}>
      {children}
    </LinearGradient>
  )
}

export type * from './types'
