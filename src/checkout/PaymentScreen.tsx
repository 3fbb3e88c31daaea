import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState, useSyncExternalStore} from 'react'
import {Form} from 'react-final-form'
import {ScrollView, StyleSheet} from 'react-native'
import {useIsOpen, useTurnsTrue} from '@/Component/hooks'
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
import {trackMethod, trackScreenLoaded} from './bill/tracking'
import {PaymenntScreenReducer as useBillState} from './bill/useBillState'
import type {BillState} from './bill/useBillState'
import {usePay} from './bill/usePay'
import type {Payment} from './bill/usePay'
import type {Receipt} from './bill/till'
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
import {GO_ON} from './receipt/tellOutcome'

type PaymentScreenProps = ScreenProps<PaymentParams>

/** Any other bill that a link puts in this one's place begins anew; a changed booking, whose bill is new, keeps its form. */
export function PaymentScreen(props: PaymentScreenProps) {
  const {
    navigation,
    route: {
      params: {billId},
    },
  } = props
  const [firstBills] = useState(() => new Map<string, string>())
  const firstBill = firstBills.get(billId) ?? billId
  const changeBill = (changed: string) => {
    firstBills.set(changed, firstBill)
    navigation.setParams({billId: changed})
  }
  return <Checkout key={firstBill} {...props} changeBill={changeBill} />
}

/** Takes the payment of one bill. */
function Checkout({
  navigation,
  route: {params},
  changeBill,
}: PaymentScreenProps & Pick<PaymentScreenValue, 'changeBill'>) {
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [hasNativePay, setHasNativePay] = useState(false)
  const state = useBillState({billId: params.billId, couponId: params.couponId, isAuthenticated, hasNativePay})
  // A link may have put another bill in this one's place on the same route.
  const isScreenOpen = useIsOpen()
  const payment = usePay(state, () => isScreenOpen.current && navigation.isFocused())
  // Outlives the sections, which are drawn anew for a changed booking.
  const [showDetail, setShowDetail] = useState(params.showDetail ?? false)
  const {billDetail, status, updateError} = state

  useEffect(() => {
    // What follows a payment must show also where the line drops meanwhile.
    preloadScreen('PaymentReceiptDashboard')
    preloadScreen('BuyCredit')
    cardService.init().then(cardService.hasWallet).then(setHasNativePay, BugReporter.logError)
    return keyboard.dismiss
  }, [])

  const doubt = useSyncExternalStore(openPayments.onChange, () =>
    billDetail && !isPaid(billDetail.status) ? openPayments.inDoubt(billDetail) : undefined,
  )
  const isLoaded = Boolean(billDetail?.type)
  const greet = useEffectEvent(() => {
    if (!billDetail) return
    // Whoever comes back to see what became of a payment, or to buy the same again, is told at once that it still runs.
    if (doubt) payment.openReceipt(doubt)
    trackScreenLoaded(billDetail, params.serviceType)
    if (state.firstValues?.useSavedCard) trackMethod(billDetail, state.firstValues.useSavedCard, params.serviceType)
  })
  useEffect(() => {
    if (isLoaded) greet()
  }, [isLoaded])

  const report = useEffectEvent((result: string) => {
    payment.close()
    if (result === GO_ON) payment.resume(params.billId)
    const failure = failuresByStatus.get(result)
    if (failure) updateError(failure)
    navigation.setParams({status: undefined})
  })
  useEffect(() => {
    if (params.status) report(params.status)
  }, [params.status])

  const isFocused = useIsFocused()
  const closeWallets = useEffectEvent(() => {
    if (isWallet(payment.step.at)) payment.close()
  })
  useEffect(() => {
    if (!isFocused) closeWallets()
  }, [isFocused])

  const dispatch = useAppDispatch()
  const isCovered = payment.isCovered && isFocused
  useEffect(() => {
    if (!isCovered) return
    dispatch(triggerLoading())
    return () => void dispatch(triggerLoadingComplete())
  }, [dispatch, isCovered])

  const isOpen = useSyncExternalStore(openPayments.onChange, () => openPayments.find(billDetail?.billId) !== undefined)
  // Its outcome was told elsewhere; whoever comes back finds the bill as it is now.
  useTurnsTrue(!isOpen, () => {
    if (!navigation.isFocused()) state.handleReloadRefresh()
  })

  const instead =
    status === 'loading' ? (
      <EntryLoading position="center" fullscreen />
    ) : status === 'failed' ? (
      <TryAgain onPress={state.handleReloadRefresh} />
    ) : undefined
  return (
    <KeyboardAvoidingView style={styles.screen}>
      <PageHeader navigation={navigation} params={params} billDetail={billDetail} isInDoubt={doubt !== undefined} />
      <ErrorPanel errors={state.serverError} updateError={updateError} />
      {billDetail && state.firstValues ? (
        <Form initialValues={state.firstValues} onSubmit={payment.submit} subscription={nothing}>
          {() => (
            <>
              <FormMonitor priceFor={state.priceFor} refusedCoupon={state.refusedCoupon} />
              {instead ?? (
                <Sections
                  {...{state, payment, doubt, billDetail, params, changeBill, showDetail, setShowDetail}}
                  supportNativePayment={hasNativePay}
                />
              )}
            </>
          )}
        </Form>
      ) : (
        instead
      )}
      {payment.step.at === 'bank' && (
        <Card3dsWebview
          paymentUrl={payment.step.url}
          onClose={payment.close}
          onPaymentComplete={() => payment.confirm('stripe-3ds')}
        />
      )}
      <GoogleReCaptcha visible={payment.step.at === 'captcha'} onMessage={payment.handleRecaptchaVerify} />
    </KeyboardAvoidingView>
  )
}

interface SectionsProps extends Pick<
  PaymentScreenValue,
  'billDetail' | 'params' | 'changeBill' | 'supportNativePayment' | 'showDetail' | 'setShowDetail'
> {
  state: BillState
  payment: Payment
  doubt?: Receipt
}

function Sections({state, payment, doubt, ...shown}: SectionsProps) {
  const {billDetail, params} = shown
  const footerHeight = useRef(0)
  const billType = typeConverter(billDetail.type)
  const showPayment = doubt && (() => payment.openReceipt(doubt))
  const isOpen = !isPaid(billDetail.status)
  return (
    <PaymentScreenContext value={{...state, ...shown, billType, showPayment, footerHeight}}>
      <ScrollView style={styles.screen} keyboardShouldPersistTaps="handled">
        <InfoSection />
        {isOpen && billType === 'DP' && <CommentSection />}
        {isOpen && <PaymentSelectSection />}
        <PriceDetailSection />
        {params.isPackageDeal && <PaymentFaqSection />}
        {isOpen && <TncSection />}
      </ScrollView>
      <FooterSection />
      <PaymentSteps payment={payment} />
    </PaymentScreenContext>
  )
}

const nothing = {}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
