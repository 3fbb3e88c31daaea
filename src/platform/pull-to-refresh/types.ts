import type {ReactElement} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

/**
 * Pass `PullToRefresh` to a list as its `refreshControl`:
 * `<FlashList refreshControl={<PullToRefresh refreshing={…} onRefresh={…} color={appColors.main} />} />`
 */
export interface PullToRefreshProps {
  /** Shows the spinner, even if the load was not started by a pull. */
  refreshing: boolean
  onRefresh: () => void
  color: string
  /** `style` and `children` are set by the list. */
  style?: StyleProp<ViewStyle>
  children?: ReactElement
}
