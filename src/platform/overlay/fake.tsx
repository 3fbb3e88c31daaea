import {View} from 'react-native'
import type {OverlayProps} from './types'

export const Overlay = ({children, labelledBy, isHidden}: OverlayProps) => (
  <View role="dialog" aria-modal aria-hidden={isHidden} aria-labelledby={labelledBy}>
    {children}
  </View>
)
