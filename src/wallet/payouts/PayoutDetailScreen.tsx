import {useCallback, useEffect} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {ItemRow} from '@/Component/lists/ItemRow'
import {isSameMonth} from '@/Component/texts/dateUtils'
import {formatDate, formatPrice} from '@/Component/texts/format'
import {colorTokens} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {CardSkeleton} from '@/jobs/components'
import {TopBar} from '../TopBar'
import {useHasEnded} from '../useHasEnded'
import {clearTransactionDetail, fetchPayoutDetail} from './actions'
import {monthLabel} from './management/months'
import type {PayoutTransfer} from './requests'

/** One transfer to the pro's account. */
export function PayoutDetailScreen({route}: ScreenProps<{payoutId?: string | number}>) {
  const dispatch = useAppDispatch()
  const {payoutId} = route.params ?? {}
  const content = useAppSelector(state => state.payout.transactionDetailContent) as PayoutTransfer
  const isFetching = useAppSelector(state => state.payout.fetchingTransactionDetail)
  const hasEnded = useHasEnded(isFetching)
  const load = useCallback(() => {
    if (payoutId) dispatch(fetchPayoutDetail(payoutId))
  }, [dispatch, payoutId])
  useEffect(() => {
    load()
    return () => void dispatch(clearTransactionDetail())
  }, [dispatch, load])

  // A stale reply may be about the transfer that was shown before.
  const isRequested = content.id === undefined || String(content.id) === String(payoutId)
  const isShown = !isFetching && isRequested && Object.keys(content).length > 0
  return (
    <View style={styles.screen}>
      <TopBar title={<FormattedMessage id="payoutDetail.transferTitle" defaultMessage="系統轉賬" />} />
      <ScrollView contentContainerStyle={styles.content}>
        {isShown ? (
          <PayoutContent content={content} />
        ) : hasEnded && !isFetching ? (
          <TryAgain onPress={load} />
        ) : (
          <CardSkeleton />
        )}
      </ScrollView>
    </View>
  )
}

/** The month, or the first and last day if the period spans several months. */
function periodText({startDate, endDate}: PayoutTransfer, locale: string): string {
  if (!startDate || !endDate) return ''
  if (isSameMonth(startDate, endDate)) return monthLabel(startDate, locale)
  return `${formatDate(startDate, '', locale)} - ${formatDate(endDate, '', locale)}`
}

function PayoutContent({content}: {content: PayoutTransfer}) {
  const locale = useAppSelector(getLocaleDisplay)
  return (
    <>
      <ItemRow
        title={<FormattedMessage id="payoutContent.transferAmount" defaultMessage="轉賬金額" />}
        content={`$${formatPrice(content.amount)}`}
      />
      <ItemRow
        title={<FormattedMessage id="payoutContent.collectingBank" defaultMessage="收款銀行" />}
        content={content.bankName}
      />
      <ItemRow
        title={<FormattedMessage id="payoutContent.collectingAccount" defaultMessage="收款戶口" />}
        content={content.bankAccountNumber}
      />
      <ItemRow
        title={<FormattedMessage id="payoutContent.collectingName" defaultMessage="收款戶口持有人" />}
        content={content.cardHoldName}
      />
      <ItemRow
        title={<FormattedMessage id="payoutContent.period" defaultMessage="期數" />}
        content={periodText(content, locale)}
      />
      <ItemRow
        hideBorder
        title={<FormattedMessage id="payoutContent.transferDate" defaultMessage="轉賬日期" />}
        content={content.payoutDate}
      />
    </>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {paddingHorizontal: 16, paddingBottom: 24},
})
