import {View} from 'react-native'
import type {GradientProps} from './types'

export const Gradient = ({style, children}: GradientProps) => <View style={style}>{children}</View>

export type * from './types'
