import {View} from 'react-native'
import type {DraggableProps} from './types'

/** The draggable views, in the order in which they were rendered. Tests call their props instead of dragging. */
export const fakeDrags = {shown: [] as DraggableProps[]}

export function Draggable(props: DraggableProps) {
  fakeDrags.shown.push(props)
  return <View style={props.style}>{props.children}</View>
}

export type * from './types'
