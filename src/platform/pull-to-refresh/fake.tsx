import {View} from 'react-native'
import type {PullToRefreshProps} from './types'

/** A test pulls the list by calling `onRefresh` of the view with this label. */
export const PullToRefresh = ({style, children, ...props}: PullToRefreshProps) => (
  <View {...props} testID="pull-to-refresh" style={style}>
    {children}
  </View>
)

export type * from './types'
