import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import type {NotificationSection} from '../daySections'

const labels: Record<NotificationSection['type'], ReactElement> = {
  today: <FormattedMessage id="notification.todaySection" defaultMessage="今天" />,
  yesterday: <FormattedMessage id="notification.yesterdaySection" defaultMessage="昨天" />,
  pastTwoDays: <FormattedMessage id="notification.twoDayAgoSection" defaultMessage="2天前" />,
  past: <FormattedMessage id="notification.pastSection" defaultMessage="過去消息" />,
}

interface SectionHeaderProps {
  type: NotificationSection['type']
  /** The list renders the current heading a second time at its top; screen readers skip that copy. */
  isSticky: boolean
}

export const SectionHeader = ({type, isSticky}: SectionHeaderProps) => (
  <View aria-hidden={isSticky} style={styles.band}>
    <Text role="heading" style={styles.label}>
      {labels[type]}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  band: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
    backgroundColor: colorTokens.greyBackground,
  },
  label: {...typography.Small, color: colorTokens.grey50},
})
