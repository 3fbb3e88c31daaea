import {useEffect} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {handleBuyCreditSuccess, navReset, triggerError, UniversalTracker, useAppDispatch} from '@/core'
import type {ScreenProps} from '@/core'
import {typeConverter} from '../bill/billRules'
import {getMPEventParams, successTracker} from '../bill/tracking'
import {showPaid} from '../leave'
import type {Bill, PaymentResult} from '../requests'
import {usePaymentOutcome} from './usePaymentOutcome'
import type {Outcome, PaidBill} from './usePaymentOutcome'
import {OwnText} from '../ownTexts'

/** `payType`: a wallet such as "payme", or anything else for the bill itself. */
type ReceiptProps = ScreenProps<{billId?: string; payType?: string}>

const pageNames = new Map([
  ['payme', 'Payme Payment Success'],
  ['atome', 'Atome Payment Success'],
  ['alipayhk', 'AlipayHK Payment Success'],
  ['xpay', 'XPay Payment Success'],
  ['stripe-3ds', 'Payment Stripe 3D Verify'],
])

/** How the bill is told what came of it. */
const statuses = new Map([
  ['payme', 'payme-fail'],
  ['atome', 'atome-fail'],
  ['alipayhk', 'atome-fail'],
  ['xpay', 'xpay-fail'],
  ['stripe-3ds', 'checkout-verify-fail'],
  ['card-verify', 'checkout-verify-fail'],
])

/** Waits for what becomes of a payment that was made outside of the app. */
export function PaymentReceiptDashboard({navigation, route: {params}}: ReceiptProps) {
  const {billId, payType = 'payme'} = params ?? {}
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (!billId) navReset({index: 0, routes: [{name: 'Supplier'}]})
  }, [billId])

  const finish = (payment: PaidBill) => {
    track(payment, billId, payType)
    const billType = typeConverter(payment.type)
    if (billType === 'BC') {
      dispatch(handleBuyCreditSuccess(payment as PaymentResult))
      return
    }
    const notice = showPaid({payInfo: payment, billType, ...(billType === 'DP' && payment.bookDetail && {dealType: 'booking'})})
    if (notice) dispatch(notice)
  }
  const delay = usePaymentOutcome(billId, payType, (outcome: Outcome) => {
    if (outcome.kind === 'paid') finish(outcome.payment)
    else if (outcome.kind === 'unpaid') {
      // In this screen's place: it has no more to ask, and whoever leaves the bill must not come back to it.
      navigation.popTo('PaymentScreen', {billId, isNavgoBack: true, status: statuses.get(payType) ?? 'payment-fail'})
    } else {
      navigation.goBack()
      dispatch(triggerError({errorMessage: outcome.error.errorMessage}))
    }
  })

  return (
    <View style={styles.screen}>
      <EntryLoading position="inlineCenter" />
      {delay && (
        <>
          <Text role="alert" style={styles.text}><OwnText id={delay === 'offline' ? 'stillAsking' : 'stillPaying'} /></Text>
          <Button color="appColor" variant="outlined" size="small" label={<OwnText id="goBack" />} onPress={navigation.goBack} />
        </>
      )}
    </View>
  )
}

function track(payment: PaidBill, billId: string | undefined, payType: string) {
  successTracker(payment)
  const pageName = pageNames.get(payType) ?? 'Generic Payment Success'
  UniversalTracker.mpTrackPageView(
    {...getMPEventParams(payment as Bill).paymentPageViewParams, bill_id: billId, payment_type: payType, page_name: pageName},
    pageName,
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, rowGap: 24, backgroundColor: colorTokens.white},
  text: {...typography.BodyLight, textAlign: 'center'},
})
