import {useForm, useFormState} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {useFormValue} from '@/Component/fields/formFields'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {CheckCircleSVGIcon} from '@/Component/icons'
import {formatPrice} from '@/Component/texts/format'
import {Tag} from '@/Component/texts/Tag'
import {appColors, colorTokens, dimensions, shadow, typography} from '@/Component/tokens'
import {isOnlyAgreed, isPaid, paymentOf} from '../bill/billRules'
import {OwnText} from '../ownTexts'
import {usePaymentScreen} from '../PaymentScreenContext'
import type {Bill} from '../requests'
import {AniPrice} from './AniPrice'

/** The amount to pay, and the "pay" button or the payment's state. Hidden while the keyboard is open. */
export function FooterSection() {
  const {billDetail, footerHeight, showBlockingPayment} = usePaymentScreen()
  const [, isKeyboardShown] = useKeyboardHeight()
  if (isKeyboardShown) return null
  const {price, totalPrice, deposit, payment} = billDetail
  const hasEnded = isPaid(billDetail.status)
  const amount = Math.max((hasEnded && payment?.amount) || price || 0, 0) / 100
  return (
    <View
      style={styles.bar}
      onLayout={({nativeEvent}) => {
        if (nativeEvent.layout.height > 0) footerHeight.current = nativeEvent.layout.height
      }}
    >
      {deposit ? (
        <View style={styles.price}>
          <View style={styles.row}>
            <AniPrice value={amount} deposit />
            <Tag size="tiny" label={<FormattedMessage id="paymentScreenV2.deposit" defaultMessage="訂金" />} />
          </View>
          <Text style={styles.full}>
            {total} ${formatPrice(totalPrice)}
          </Text>
        </View>
      ) : (
        <View style={[styles.price, styles.row]}>
          <Text style={typography.BodyRegular}>{total}</Text>
          <AniPrice value={amount} />
        </View>
      )}
      {hasEnded ? (
        <PaidMark bill={billDetail} />
      ) : showBlockingPayment ? (
        <Button
          color="appColor"
          variant="outlined"
          label={<OwnText id="isConfirming" />}
          onPress={showBlockingPayment}
          containerStyle={styles.button}
        />
      ) : (
        <SubmitButton />
      )}
    </View>
  )
}

function PaidMark({bill}: {bill: Bill}) {
  const {status} = paymentOf(bill)
  return (
    <View style={styles.row}>
      <CheckCircleSVGIcon width={24} height={24} color={appColors.main} />
      <Text style={typography.BodyBold}>
        <OwnText id={isOnlyAgreed(status) ? 'agreedBill' : 'paidBill'} />
      </Text>
    </View>
  )
}

const total = <FormattedMessage id="paymentScreenV2.totalPrice" defaultMessage="總金額" />

function SubmitButton() {
  const form = useForm()
  const {hasValidationErrors} = useFormState({subscription: {hasValidationErrors: true}})
  const {billDetail, pricing} = usePaymentScreen()
  const isToStore = useFormValue('useSavedCard') === 'TO_STORE' && billDetail.price > 0
  // The pro must see a new price before paying it.
  const isPricing = pricing === 'running'
  return (
    <Button
      color="appColor"
      label={
        isToStore ? (
          <FormattedMessage id="paymentScreenV2.confirmToStore" defaultMessage="確認到店支付" />
        ) : (
          <FormattedMessage id="paymentScreenV2.confirmPayment" defaultMessage="確認付款" />
        )
      }
      loading={isPricing}
      disabled={hasValidationErrors || isPricing}
      onPress={() => void form.submit()}
      customFontStyle={isToStore && typography.BodyBold}
      containerStyle={styles.button}
      testID="payment_submit"
    />
  )
}

const styles = StyleSheet.create({
  bar: {
    ...shadow.overlayShadow,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingTop: 16,
    paddingHorizontal: 16,
    paddingBottom: dimensions.screenSafeAreaBottom,
    backgroundColor: colorTokens.white,
  },
  price: {flexGrow: 1, maxWidth: '50%'},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8},
  full: {...typography.SmallLight, color: colorTokens.grey50},
  // A long label wraps instead of squeezing the price.
  button: {minWidth: 130, flexShrink: 1},
})
