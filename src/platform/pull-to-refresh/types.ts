import type {ReactElement} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

/**
 * Exported as `PullToRefresh` and given to a list as its `refreshControl`:
 * `<FlashList refreshControl={<PullToRefresh refreshing={…} onRefresh={…} color={appColors.main} />} />`
 */
export interface PullToRefreshProps {
  /** The sign shows for as long as this is true, whoever asked for the load. */
  refreshing: boolean
  onRefresh: () => void
  color: string
  /** Both given by the list. */
  style?: StyleProp<ViewStyle>
  children?: ReactElement
}
