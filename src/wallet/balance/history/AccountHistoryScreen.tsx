import {useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {CalendarSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, inputStyles, typography} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocale} from '@/intl'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import {TopBar} from '../../TopBar'
import {CREDIT_ACCOUNT} from '../requests'
import {MonthPicker} from './MonthPicker'
import {PageSwitch} from './PageSwitch'
import {columns, TranscationItem} from './TranscationItem'
import {useCoinHistory} from './useCoinHistory'

/** The history of credits, one month at a time. */
export function AccountHistory({route}: ScreenProps<{accountType?: string}>) {
  const {accountType = CREDIT_ACCOUNT} = route.params ?? {}
  const locale = useAppSelector(getLocale)
  const history = useCoinHistory(accountType)
  const {months, month, rows, chooseMonth} = history
  /** The month that is selected in the open picker. */
  const [selectingMonth, setSelectingMonth] = useState<string>()

  const closePicker = () => setSelectingMonth(undefined)
  const choose = () => {
    if (selectingMonth) chooseMonth(selectingMonth)
    closePicker()
  }
  return (
    <View style={styles.screen}>
      <TopBar title={<FormattedMessage id="wallet.accountHistory.creditHistory.header" defaultMessage="金幣記錄" />} />
      <Touchable onPress={() => setSelectingMonth(month)} style={[inputStyles.optionItemContainer, styles.month]}>
        <Text style={styles.monthText}>{month}</Text>
        <CalendarSVGIcon width={16} height={16} color={appColors.main} />
      </Touchable>
      <View style={styles.head}>
        <Text style={[columns.time, styles.headText]}>
          <FormattedMessage id="wallet.accountHistory.time.header" defaultMessage="時間" />
        </Text>
        <Text style={[columns.activity, styles.headText]}>
          <FormattedMessage id="wallet.accountHistory.activity.header" defaultMessage="金幣動態" />
        </Text>
        <Text style={[columns.credit, styles.headText]}>
          <FormattedMessage id="wallet.accountHistory.credit.header" defaultMessage="金額" />
        </Text>
      </View>
      <ScrollView
        contentContainerStyle={styles.rows}
        refreshControl={
          <PullToRefresh refreshing={history.isLoading} onRefresh={history.refresh} color={appColors.main} />
        }
      >
        {rows.map(row => (
          <TranscationItem key={row.transId} transaction={row} accountType={accountType} locale={locale} />
        ))}
        {history.hasFailed && <TryAgain onPress={history.refresh} />}
      </ScrollView>
      <PageSwitch page={history.page} pageCount={history.pageCount} onTurn={history.turnTo} />
      <MonthPicker
        visible={selectingMonth !== undefined}
        monthList={months}
        selectingMonth={selectingMonth}
        changeSelectingMonth={setSelectingMonth}
        onPickerCancel={closePicker}
        onPickerDone={choose}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  month: {flexDirection: 'row', alignItems: 'center', marginHorizontal: 16, marginTop: 16},
  monthText: {...typography.BodyRegular, flex: 1},
  head: {
    flexDirection: 'row',
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  headText: {...typography.Small, color: colorTokens.grey50},
  rows: {paddingHorizontal: 16},
})
