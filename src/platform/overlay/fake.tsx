import {View} from 'react-native'
import type {OverlayProps} from './types'

export const Overlay = ({children, labelledBy, isAside}: OverlayProps) => (
  <View role="dialog" aria-modal aria-hidden={isAside} aria-labelledby={labelledBy}>
    {children}
  </View>
)
