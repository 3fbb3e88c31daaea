import {RefreshControl} from 'react-native'
import type {PullToRefreshProps} from './types'

export function PullToRefresh({color, ...props}: PullToRefreshProps) {
  return <RefreshControl {...props} colors={[color]} tintColor={color} />
}

export type * from './types'
