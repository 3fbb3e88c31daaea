import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {RadioButton} from '@/Component/fields/RadioButton'
import {Divider} from '@/Component/lists/Divider'
import {typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {OrderListFilter} from '../requests'
import {selectStatusOptions} from '../selectors'
import {ChipComponent} from './ChipComponent'
import {choiceOf} from './period'
import {RangeLabel} from './RangeLabel'

export interface FilterPageProps {
  filter: OrderListFilter
  onSelect: (changes: Partial<OrderListFilter>) => void
  /** While the list loads, further choices are ignored. */
  isFetching: boolean
}

export function StatusPage({filter, onSelect, isFetching, openTime}: FilterPageProps & {openTime: () => void}) {
  const options = useAppSelector(selectStatusOptions)
  const {day, range} = choiceOf(filter)
  const chooseStatus = (status: string) => {
    if (!isFetching) onSelect({status: status === filter.status ? undefined : status})
  }
  return (
    <View style={styles.page}>
      <Text style={styles.title}>
        <FormattedMessage id="orderList.orderStatus" defaultMessage="訂單狀態" />
      </Text>
      <View style={styles.chips}>
        {options?.map(({value, label}) => (
          <ChipComponent
            key={value}
            label={label}
            value={value}
            selected={value === filter.status}
            onPress={chooseStatus}
            testID={`select_status_${label}`}
          />
        ))}
      </View>
      <Divider style={styles.divider} />
      <Text style={styles.title}>
        <FormattedMessage id="orderList.orderTime" defaultMessage="服務售出時段" />
      </Text>
      <RadioButton
        selected={!!(day || range)}
        label={
          day ??
          (range ? (
            <RangeLabel range={range} />
          ) : (
            <FormattedMessage id="orderList.selectTime" defaultMessage="選擇時段" />
          ))
        }
        onPress={openTime}
        testID="select_time_slot"
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {paddingHorizontal: 16, paddingTop: 16},
  title: {...typography.BodyTitle, marginBottom: 12},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  divider: {marginVertical: 20},
})
