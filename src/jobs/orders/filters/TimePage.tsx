import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {RadioButton} from '@/Component/fields/RadioButton'
import {choiceOf, periodOfRange, RANGES} from './period'
import {RangeLabel} from './RangeLabel'
import type {FilterPageProps} from './StatusPage'

// The misspellings are intentional; do not correct them.
const testIds = {7: 'select_last_sevent', 30: 'select_last_thirty', 60: 'select_last_sixty'}

export function TimePage({filter, onSelect, isFetching, openCalendar}: FilterPageProps & {openCalendar: () => void}) {
  const choice = choiceOf(filter)
  return (
    <View style={styles.page} role="radiogroup">
      {RANGES.map(range => (
        <RadioButton
          key={range}
          label={<RangeLabel range={range} />}
          selected={range === choice.range}
          onPress={() => {
            if (!isFetching) onSelect(periodOfRange(range))
          }}
          testID={testIds[range]}
        />
      ))}
      <RadioButton
        label={<FormattedMessage id="orderList.specificTime" defaultMessage="自訂日期" />}
        selected={!!choice.day}
        onPress={openCalendar}
        testID="select_specific_time"
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {rowGap: 8, paddingHorizontal: 16, paddingTop: 16},
})
