import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet} from 'react-native'
import {Chip} from '@/Component/texts/Chip'
import {colorTokens} from '@/Component/tokens'
import type {NotificationFilter, NotificationUser} from '../requests'

type Kind = Exclude<NotificationFilter, 'all'>

const labels: Record<Kind, ReactElement> = {
  qi: <FormattedMessage id="notification.tabNewRequest" defaultMessage="需求通知" />,
  deal: <FormattedMessage id="notification.tabOrder" defaultMessage="訂單" />,
  promo: <FormattedMessage id="notification.tabDeal" defaultMessage="推廣優惠" />,
  sys: <FormattedMessage id="notification.tabSystem" defaultMessage="系統公告" />,
  serv: <FormattedMessage id="notification.tabService" defaultMessage="服務通知" />,
  unread: <FormattedMessage id="notification.tabUnread" defaultMessage="未讀" />,
}

const consumerKinds: Kind[] = ['serv', 'promo', 'sys']
const kindsOf: Partial<Record<string, Kind[]>> = {
  supplier: ['qi', 'deal', 'promo', 'sys'],
  merchant: ['unread', 'serv', 'sys', 'promo'],
}

interface FilterBarProps {
  selectedValue: NotificationFilter
  userType: NotificationUser
  onChange: (value: NotificationFilter) => void
}

export const FilterBar = ({selectedValue, userType, onChange}: FilterBarProps) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.chips}>
    {(kindsOf[userType] ?? consumerKinds).map(kind => (
      <Chip key={kind} label={labels[kind]} selected={kind === selectedValue} onPress={() => onChange(kind)} />
    ))}
  </ScrollView>
)

const styles = StyleSheet.create({
  bar: {flexGrow: 0, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  chips: {columnGap: 8, paddingHorizontal: 16, paddingVertical: 10},
})
