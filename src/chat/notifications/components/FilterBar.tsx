import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet} from 'react-native'
import {Chip} from '@/Component/Chip'
import {colorTokens} from '@/Component/tokens'
import type {NotificationFilter} from '../requests'

const CHIPS = [
  {value: 'qi', label: <FormattedMessage id="notification.tabNewRequest" defaultMessage="需求通知" />},
  {value: 'deal', label: <FormattedMessage id="notification.tabOrder" defaultMessage="訂單" />},
  {value: 'promo', label: <FormattedMessage id="notification.tabDeal" defaultMessage="推廣優惠" />},
  {value: 'sys', label: <FormattedMessage id="notification.tabSystem" defaultMessage="系統公告" />},
] as const

interface FilterBarProps {
  selectedValue: NotificationFilter
  onChange: (value: NotificationFilter) => void
}

export const FilterBar = ({selectedValue, onChange}: FilterBarProps) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.chips}>
    {CHIPS.map(({value, label}) => (
      <Chip key={value} label={label} selected={value === selectedValue} onPress={() => onChange(value)} />
    ))}
  </ScrollView>
)

const styles = StyleSheet.create({
  bar: {flexGrow: 0, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  chips: {columnGap: 8, paddingHorizontal: 16, paddingVertical: 10},
})
