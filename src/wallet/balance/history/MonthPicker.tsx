import {StyleSheet, Text, View} from 'react-native'
import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {FlashList} from '@/Component/lists/FlashList'
import {BackClickModal} from '@/Component/layers/BackClickModal'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'

interface MonthPickerProps {
  visible: boolean
  monthList: readonly string[]
  selectingMonth?: string
  changeSelectingMonth: (month: string) => void
  onPickerCancel: () => void
  onPickerDone: () => void
}

/** A panel at the bottom of the screen for choosing a month. */
export function MonthPicker(props: MonthPickerProps) {
  const {visible, monthList, selectingMonth, changeSelectingMonth, onPickerCancel, onPickerDone} = props
  const renderMonth = ({item}: {item: string}) => (
    <Touchable
      role="radio"
      aria-checked={item === selectingMonth}
      throttleMs={0}
      onPress={() => changeSelectingMonth(item)}
      style={[styles.month, item === selectingMonth && styles.selected]}
    >
      <Text style={item === selectingMonth ? styles.selectedText : typography.BodyLight}>{item}</Text>
    </Touchable>
  )
  const renderContent = () => (
    <View style={styles.panel}>
      <View style={styles.header}>
        <HeaderButton
          label={<FormattedMessage id="wallet.accountHistory.monthPicker.cancel" defaultMessage="取消" />}
          onPress={onPickerCancel}
        />
        <Text id={TITLE_ID} role="heading" style={styles.title}>
          <FormattedMessage id="wallet.accountHistory.monthPicker.month" defaultMessage="選擇月份" />
        </Text>
        <HeaderButton
          isMain
          label={<FormattedMessage id="wallet.accountHistory.monthPicker.done" defaultMessage="決定" />}
          onPress={onPickerDone}
        />
      </View>
      <View role="radiogroup" aria-labelledby={TITLE_ID} style={styles.list}>
        <FlashList
          data={monthList}
          extraData={selectingMonth}
          renderItem={renderMonth}
          keyExtractor={keyExtractor}
          initialScrollIndex={Math.max(0, monthList.indexOf(selectingMonth ?? '') - 2)}
        />
      </View>
    </View>
  )
  return (
    <BackClickModal
      isShow={visible}
      duration={300}
      labelledBy={TITLE_ID}
      onRequestClose={onPickerCancel}
      renderContent={renderContent}
    />
  )
}

const TITLE_ID = 'month-picker-title'
const keyExtractor = (month: string) => month

const HeaderButton = ({
  label,
  isMain = false,
  onPress,
}: {
  label: ReactElement
  isMain?: boolean
  onPress: () => void
}) => (
  <Touchable onPress={onPress} style={[styles.button, isMain && styles.mainButton]}>
    <Text style={isMain ? styles.mainLabel : styles.label}>{label}</Text>
  </Touchable>
)

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colorTokens.white,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    paddingBottom: dimensions.screenSafeAreaBottom,
  },
  header: {flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  title: {...typography.BodyTitle, flex: 1, textAlign: 'center'},
  button: {minWidth: 88, minHeight: 56, justifyContent: 'center', paddingHorizontal: 20},
  mainButton: {alignItems: 'flex-end'},
  label: {...typography.BodyLight, color: colorTokens.grey50},
  mainLabel: {...typography.BodyBold, color: appColors.main},
  list: {height: 240, paddingHorizontal: 16, paddingTop: 8},
  month: {height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12},
  selected: {backgroundColor: appColors[5]},
  selectedText: typography.BodyBold,
})
