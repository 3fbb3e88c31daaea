import {View} from 'react-native'
import type {PullToRefreshProps} from './types'

/** Tests pull the list by calling `onRefresh` of this view. */
export const PullToRefresh = ({style, children, ...props}: PullToRefreshProps) => (
  <View {...props} testID="pull-to-refresh" style={style}>
    {children}
  </View>
)

export type * from './types'
