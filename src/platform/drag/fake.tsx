import {View} from 'react-native'
import type {DraggableProps} from './types'

/** What can be dragged, in the order in which it was drawn; a test calls its props as a finger would. */
export const fakeDrags = {shown: [] as DraggableProps[]}

export function Draggable(props: DraggableProps) {
  fakeDrags.shown.push(props)
  return <View style={props.style}>{props.children}</View>
}

export type * from './types'
