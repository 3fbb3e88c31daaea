import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState, useSyncExternalStore} from 'react'
import {Form} from 'react-final-form'
import {ScrollView, StyleSheet} from 'react-native'
import {useIsMounted, useOnTurnTrue} from '@/Component/hooks'
import {noSubscription} from '@/Component/fields/formFields'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {
  BugReporter,
  getIsAuthenticated,
  preloadScreen,
  triggerLoading,
  triggerLoadingComplete,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {ScreenProps} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {keyboard} from '@/platform/keyboard'
import {isPaid, isWallet, typeConverter} from './bill/billRules'
import {failuresByStatus} from './bill/failures'
import {openPayments} from './bill/openPayments'
import type {Receipt} from './bill/openPayments'
import {trackMethod, trackScreenLoaded} from './bill/tracking'
import {PaymenntScreenReducer as useBillState} from './bill/useBillState'
import type {BillState} from './bill/useBillState'
import {usePay} from './bill/usePay'
import type {PaymentFlow} from './bill/usePay'
import {CommentSection} from './components/CommentSection'
import {ErrorPanel} from './components/ErrorPanel'
import {FooterSection} from './components/FooterSection'
import {FormMonitor} from './components/FormMonitor'
import {PageHeader} from './components/PageHeader'
import {PaymentSelectSection} from './coupons/PaymentSelectSection'
import {Card3dsWebview} from './methods/Card3dsWebview'
import {GoogleReCaptcha} from './methods/GoogleReCaptcha'
import {PaymentSteps} from './methods/PaymentSteps'
import {InfoSection} from './order/InfoSection'
import {PaymentFaqSection} from './order/PaymentFaqSection'
import {PriceDetailSection} from './order/PriceDetailSection'
import {TncSection} from './order/TncSection'
import {PaymentScreenContext} from './PaymentScreenContext'
import type {PaymentParams, PaymentScreenValue} from './PaymentScreenContext'
import {RESUME_PAYMENT} from './receipt/reportOutcome'

type PaymentScreenProps = ScreenProps<PaymentParams>

/** A link to another bill remounts the checkout. The new bill of a changed booking does not, so the form is kept. */
export function PaymentScreen(props: PaymentScreenProps) {
  const {
    navigation,
    route: {
      params: {billId},
    },
  } = props
  /** Keys are the new bills of a changed booking, values the bill with which the checkout was opened. */
  const [firstBills] = useState(() => new Map<string, string>())
  const firstBill = firstBills.get(billId) ?? billId
  const changeBill = (newBillId: string) => {
    firstBills.set(newBillId, firstBill)
    navigation.setParams({billId: newBillId})
  }
  return <Checkout key={firstBill} {...props} changeBill={changeBill} />
}

function Checkout({
  navigation,
  route: {params},
  changeBill,
}: PaymentScreenProps & Pick<PaymentScreenValue, 'changeBill'>) {
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [hasNativePay, setHasNativePay] = useState(false)
  const state = useBillState({billId: params.billId, couponId: params.couponId, isAuthenticated, hasNativePay})
  // `isFocused` alone is not enough: a link may have replaced this bill with another one on the same route.
  const isMounted = useIsMounted()
  const paymentFlow = usePay(state, () => isMounted.current && navigation.isFocused())
  // Kept here because the sections are remounted when a changed booking brings a new bill.
  const [showDetail, setShowDetail] = useState(params.showDetail ?? false)
  const {billDetail, status, updateError} = state

  useEffect(() => {
    // Load the screens that follow a payment now, in case the connection drops during it.
    preloadScreen('PaymentReceiptDashboard')
    preloadScreen('BuyCredit')
    cardService.init().then(cardService.hasWallet).then(setHasNativePay, BugReporter.logError)
    return keyboard.dismiss
  }, [])

  const blockingPayment = useSyncExternalStore(openPayments.onChange, () =>
    billDetail && !isPaid(billDetail.status) ? openPayments.findBlocking(billDetail) : undefined,
  )
  const isLoaded = Boolean(billDetail?.type)
  const handleLoaded = useEffectEvent(() => {
    if (!billDetail) return
    // The pro may have come back to check on a payment, or to buy the same again: show that it is still pending.
    if (blockingPayment) paymentFlow.openReceipt(blockingPayment)
    trackScreenLoaded(billDetail, params.serviceType)
    if (state.firstValues?.useSavedCard) trackMethod(billDetail, state.firstValues.useSavedCard, params.serviceType)
  })
  useEffect(() => {
    if (isLoaded) handleLoaded()
  }, [isLoaded])

  const handleStatus = useEffectEvent((result: string) => {
    paymentFlow.close()
    if (result === RESUME_PAYMENT) paymentFlow.resume(params.billId)
    const failure = failuresByStatus.get(result)
    if (failure) updateError(failure)
    navigation.setParams({status: undefined})
  })
  useEffect(() => {
    if (params.status) handleStatus(params.status)
  }, [params.status])

  const isFocused = useIsFocused()
  const closeWallets = useEffectEvent(() => {
    if (isWallet(paymentFlow.step.at)) paymentFlow.close()
  })
  useEffect(() => {
    if (!isFocused) closeWallets()
  }, [isFocused])

  const dispatch = useAppDispatch()
  const isOverlayShown = paymentFlow.isOverlayShown && isFocused
  useEffect(() => {
    if (!isOverlayShown) return
    dispatch(triggerLoading())
    return () => void dispatch(triggerLoadingComplete())
  }, [dispatch, isOverlayShown])

  const hasOpenPayment = useSyncExternalStore(
    openPayments.onChange,
    () => openPayments.find(billDetail?.billId) !== undefined,
  )
  // If the payment has ended while another screen was in front, reload the bill for when the pro comes back.
  useOnTurnTrue(!hasOpenPayment, () => {
    if (!navigation.isFocused()) state.handleReloadRefresh()
  })

  const fallback =
    status === 'loading' ? (
      <EntryLoading position="center" fullscreen />
    ) : status === 'failed' ? (
      <TryAgain onPress={state.handleReloadRefresh} />
    ) : undefined
  return (
    <KeyboardAvoidingView style={styles.screen}>
      <PageHeader
        navigation={navigation}
        params={params}
        billDetail={billDetail}
        hasBlockingPayment={blockingPayment !== undefined}
      />
      <ErrorPanel errors={state.serverError} updateError={updateError} />
      {billDetail && state.firstValues ? (
        <Form initialValues={state.firstValues} onSubmit={paymentFlow.submit} subscription={noSubscription}>
          {() => (
            <>
              <FormMonitor updatePrice={state.updatePrice} refusedCoupon={state.refusedCoupon} />
              {fallback ?? (
                <Sections
                  state={state}
                  paymentFlow={paymentFlow}
                  blockingPayment={blockingPayment}
                  billDetail={billDetail}
                  params={params}
                  changeBill={changeBill}
                  showDetail={showDetail}
                  setShowDetail={setShowDetail}
                  supportNativePayment={hasNativePay}
                />
              )}
            </>
          )}
        </Form>
      ) : (
        fallback
      )}
      {paymentFlow.step.at === 'bank' && (
        <Card3dsWebview
          paymentUrl={paymentFlow.step.url}
          onClose={paymentFlow.close}
          onPaymentComplete={() => paymentFlow.confirm('stripe-3ds')}
        />
      )}
      <GoogleReCaptcha visible={paymentFlow.step.at === 'captcha'} onMessage={paymentFlow.handleRecaptchaVerify} />
    </KeyboardAvoidingView>
  )
}

interface SectionsProps extends Pick<
  PaymentScreenValue,
  'billDetail' | 'params' | 'changeBill' | 'supportNativePayment' | 'showDetail' | 'setShowDetail'
> {
  state: BillState
  paymentFlow: PaymentFlow
  blockingPayment?: Receipt
}

function Sections({state, paymentFlow, blockingPayment, ...shared}: SectionsProps) {
  const {billDetail, params} = shared
  const footerHeight = useRef(0)
  const billType = typeConverter(billDetail.type)
  const showBlockingPayment = blockingPayment && (() => paymentFlow.openReceipt(blockingPayment))
  const isUnpaid = !isPaid(billDetail.status)
  return (
    <PaymentScreenContext value={{...state, ...shared, billType, showBlockingPayment, footerHeight}}>
      <ScrollView style={styles.screen} keyboardShouldPersistTaps="handled">
        <InfoSection />
        {isUnpaid && billType === 'DP' && <CommentSection />}
        {isUnpaid && <PaymentSelectSection />}
        <PriceDetailSection />
        {params.isPackageDeal && <PaymentFaqSection />}
        {isUnpaid && <TncSection />}
      </ScrollView>
      <FooterSection />
      <PaymentSteps paymentFlow={paymentFlow} />
    </PaymentScreenContext>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
