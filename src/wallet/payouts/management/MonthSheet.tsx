import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {RadioButton} from '@/Component/fields/RadioButton'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import type {MonthOption} from './months'

interface MonthSheetProps {
  visible: boolean
  months: readonly MonthOption[]
  selected: MonthOption
  onConfirm: (month: MonthOption) => void
  onClose: () => void
}

/** For choosing the month whose earnings are shown. */
export const MonthSheet = ({visible, onClose, ...form}: MonthSheetProps) => (
  <SheetBottom
    visible={visible}
    label={<FormattedMessage id="payoutManagement.selectMonth" defaultMessage="選擇紀錄時段" />}
    onClosedPress={onClose}
    onBackdropPress={onClose}
  >
    <MonthForm {...form} />
  </SheetBottom>
)

/** Only mounted while the sheet is open, so that a choice which was not confirmed is forgotten. */
function MonthForm({months, selected, onConfirm}: Omit<MonthSheetProps, 'visible' | 'onClose'>) {
  const [value, setValue] = useState(selected.value)
  const confirm = () => {
    const month = months.find(option => option.value === value)
    if (month) onConfirm(month)
  }
  return (
    <View style={styles.form}>
      <ScrollView role="radiogroup" contentContainerStyle={styles.months}>
        {months.map(month => (
          <View key={month.value} style={styles.month}>
            <RadioButton
              size="tiny"
              fillsHeight
              label={month.label}
              value={month.value}
              selected={month.value === value}
              onPress={setValue}
              testID={`select_month_${month.value}`}
            />
          </View>
        ))}
      </ScrollView>
      <Button
        color="appColor"
        containerStyle={styles.confirm}
        label={<FormattedMessage id="payoutManagement.confirm" defaultMessage="確定" />}
        onPress={confirm}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: {flexShrink: 1},
  months: {flexDirection: 'row', flexWrap: 'wrap', padding: 12},
  month: {width: '50%', padding: 4},
  confirm: {marginHorizontal: 16, marginTop: 8, marginBottom: dimensions.screenSafeAreaBottom},
})
