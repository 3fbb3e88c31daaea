import {View} from 'react-native'
import type {VideoViewProps} from './types'

export const VideoView = ({style, label}: VideoViewProps) => <View style={style} accessibilityLabel={label} />

export type * from './types'
