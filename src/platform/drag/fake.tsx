import {View} from 'react-native'
import type {DraggableProps} from './types'

export const Draggable = ({style, children}: DraggableProps) => <View style={style}>{children}</View>

export type * from './types'
