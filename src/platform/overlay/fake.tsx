import {View} from 'react-native'
import type {OverlayProps} from './types'

export const Overlay = ({children, labelledBy}: OverlayProps) => (
  <View role="dialog" aria-modal aria-labelledby={labelledBy}>{children}</View>
)
