import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {RadioButton} from '@/Component/fields/RadioButton'
import {BankSVGIcon} from '@/Component/icons'
import {formatDate, formatNumber} from '@/Component/texts/format'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {Shimmer} from '@/Component/waiting/Shimmer'
import {navigationService, useAppDispatch, useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {clock} from '@/platform/clock'
import {accountOf, maskedNumber} from '../account/accountOf'
import {fetchPayoutCard} from '../actions'
import type {PayoutDashboard} from '../requests'
import {recentMonths} from './months'
import type {MonthOption} from './months'
import {MonthSheet} from './MonthSheet'

interface HeaderSectionProps {
  selectedMonth: MonthOption
  onMonthSelected: (month: MonthOption) => void
  /** The list below does not depend on the month. */
  disabled: boolean
  payoutDashboardContent: PayoutDashboard
  /** The month's earnings are being loaded. */
  isLoading: boolean
}

/** The month's earnings, the bank account that they go to, and the choice of the month. */
export function HeaderSection(props: HeaderSectionProps) {
  const {selectedMonth, onMonthSelected, disabled, payoutDashboardContent, isLoading} = props
  const locale = useAppSelector(getLocaleDisplay)
  const [months] = useState(() => recentMonths(new Date(clock.now()), locale))
  const [isSheetOpen, setIsSheetOpen] = useState(false)

  const choose = (month: MonthOption) => {
    setIsSheetOpen(false)
    onMonthSelected(month)
  }
  return (
    <View style={styles.header}>
      <IncomeCard content={payoutDashboardContent} isLoading={isLoading} locale={locale} />
      <AccountCard />
      <RadioButton
        label={disabled ? '-' : selectedMonth.label}
        rightLabel={downArrow}
        disabled={disabled}
        onPress={() => setIsSheetOpen(true)}
        testID="select_month"
      />
      <MonthSheet
        visible={isSheetOpen}
        months={months}
        selected={selectedMonth}
        onConfirm={choose}
        onClose={() => setIsSheetOpen(false)}
      />
    </View>
  )
}

const downArrow = {showDownArrow: true}

function IncomeCard({content, isLoading, locale}: {content: PayoutDashboard; isLoading: boolean; locale: string}) {
  const {payoutAmount, prePayoutDate} = content
  const hasAmount = payoutAmount !== undefined && payoutAmount !== null
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text style={typography.BodyRegular}>
          <FormattedMessage id="payoutManagement.currentIncome" defaultMessage="今期收入" />
        </Text>
        <Text style={styles.small}>
          <FormattedMessage id="payoutManagement.lastTransferDate" defaultMessage="上次轉賬日期" />:{' '}
          {prePayoutDate ? formatDate(prePayoutDate, '', locale) : '-'}
        </Text>
      </View>
      {isLoading ? (
        <Shimmer style={styles.shimmer} />
      ) : (
        <Text style={typography.HeadlineS}>$ {hasAmount ? formatNumber(payoutAmount / 100) : '0.0'}</Text>
      )}
    </View>
  )
}

function AccountCard() {
  const dispatch = useAppDispatch()
  const account = useAppSelector(state => accountOf(state.payout.payoutCardList))
  const isListLoaded = useAppSelector(state => !state.payout.fetchingPayoutCard && !state.payout.payoutCardFailed)
  const addAccount = () => {
    const onSuccess = () => void dispatch(fetchPayoutCard())
    navigationService.navigate({routeName: 'NewPayoutCard', params: {source: 'dashboard', onSuccess}})
  }
  return (
    <View style={[styles.card, styles.account]}>
      <BankSVGIcon color={appColors.main} />
      <View style={styles.accountTexts}>
        <Text style={typography.BodyRegular}>
          <FormattedMessage id="payoutManagement.debitAccount" defaultMessage="轉賬戶口" />:{' '}
          {account ? maskedNumber(account) : '-'}
        </Text>
        {account && <Text style={styles.small}>{account.holdName || account.bankName}</Text>}
      </View>
      {!account && isListLoaded && (
        <Button
          size="small"
          color="grey"
          label={<FormattedMessage id="payoutManagement.addAccount" defaultMessage="新增帳戶" />}
          onPress={addAccount}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {padding: 16, paddingTop: 8, rowGap: 12, backgroundColor: appColors.main},
  card: {padding: 16, borderRadius: 16, rowGap: 8, backgroundColor: colorTokens.white},
  line: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12},
  small: {...typography.SmallLight, color: colorTokens.grey50, lineHeight: 22},
  shimmer: {width: 160, height: 32, marginVertical: 4, borderRadius: 8},
  account: {flexDirection: 'row', alignItems: 'center', columnGap: 12},
  accountTexts: {flex: 1},
})
