import {useEffect, useRef, useState} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import type {TextInput as NativeTextInput} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import type {Displayable} from '@/Component/displayable'
import {TextInput} from '@/Component/fields/TextInput'
import {required} from '@/Component/fields/validators'
import {appColors, typography} from '@/Component/tokens'
import {lackedSession, triggerError, triggerSnackbar, useAppDispatch, useMutationWithError} from '@/core'
import {clock} from '@/platform/clock'
import {networkError} from '../ownTexts'
import {usePaymentScreen} from '../PaymentScreenContext'
import {getBill} from '../requests'
import type {Bill} from '../requests'

/** The list of coupons closes first. */
const FOCUS_AFTER_MS = 600

interface PromoCodeFieldProps {
  autoFocus: boolean
  /** Receives the id of the coupon behind the code. */
  onSuccess: (voucherId: string) => void
}

/** Applies a promo code to the bill, or shows why the back end refuses it. */
export function PromoCodeField({autoFocus, onSuccess}: PromoCodeFieldProps) {
  const {
    billDetail: {billId},
    updateBillDetail,
    setIsRedeeming,
    footerHeight,
  } = usePaymentScreen()
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const [typed, setTyped] = useState('')
  // Keyboards add a space after a word.
  const code = typed.trim()
  const [error, setError] = useState<Displayable>()
  const field = useRef<NativeTextInput>(null)
  useEffect(() => (autoFocus ? clock.after(FOCUS_AFTER_MS, () => field.current?.focus()) : undefined), [autoFocus])

  const redeem = useMutationWithError<Bill, string>(voucherId => getBill(billId, {voucherId}), {}, true)
  const {isLoading} = redeem
  useEffect(() => {
    setIsRedeeming(isLoading)
    return () => setIsRedeeming(false)
  }, [isLoading, setIsRedeeming])

  const submit = () => {
    if (isLoading) return
    if (!code) {
      setError(required(''))
      return
    }
    redeem.mutate(code, {
      onSuccess: ({data}) => {
        if (!data?.voucherId) {
          setError(networkError)
          return
        }
        const message = (
          <FormattedMessage
            id="paymentScreenV2.redeemCodeSuccess"
            defaultMessage="已成功兌換“{code}”優惠碼"
            values={{code}}
          />
        )
        dispatch(triggerSnackbar(message, null, true, false, footerHeight.current ? footerHeight.current + 24 : null))
        updateBillDetail(data, {voucherId: data.voucherId})
        onSuccess(data.voucherId)
      },
      onError: failure => {
        if (lackedSession(failure)) dispatch(triggerError(failure))
        else setError(failure.errorMessage || networkError)
      },
    })
  }
  const change = (text: string) => {
    setTyped(text)
    setError(undefined)
  }
  const placeholder = formatMessage({
    id: 'paymentScreenV2.enterPromoCodePlaceholder',
    defaultMessage: '請輸入你的優惠碼',
  })
  return (
    <TextInput
      inputRef={field}
      testID="promoCode_input"
      error={error}
      onChange={change}
      inputProps={{
        value: typed,
        placeholder,
        'aria-label': placeholder,
        onSubmitEditing: submit,
        returnKeyType: 'done',
        autoCorrect: false,
      }}
      suffixComponent={
        <Touchable
          hitSlop={12}
          onPress={submit}
          aria-busy={isLoading}
          testID="promoCode_submit"
          style={isLoading && styles.busy}
        >
          <Text style={styles.use}>
            <FormattedMessage id="paymentScreenV2.use" defaultMessage="使用" />
          </Text>
        </Touchable>
      }
    />
  )
}

const styles = StyleSheet.create({
  use: {...typography.BodyBold, color: appColors.main},
  busy: {opacity: 0.4},
})
