import {useEffect, useMemo, useState} from 'react'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useFormField} from '@/Component/fields/formFields'
import {required} from '@/Component/fields/validators'
import {DownSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, inputStyles, typography} from '@/Component/tokens'
import {useTextOf} from '@/Component/displayable'
import {excludesCoupons} from '../bill/billRules'
import {trackMethod} from '../bill/tracking'
import {optionName, RenderOptionLabel} from '../cards'
import {usePaymentScreen} from '../PaymentScreenContext'
import {MethodSheet} from './MethodSheet'
import {paymentOptions, valueOf} from './options'

/** The payment method: a saved card, a new one, or another method that this bill accepts. */
export function MethodSelect({hideTitle}: {hideTitle: boolean}) {
  const {billDetail, cards, supportNativePayment, params} = usePaymentScreen()
  const {paymentMethods} = billDetail
  const form = useForm()
  const {input} = useFormField('useSavedCard', {validate: required})
  const textOf = useTextOf()
  const [isOpen, setIsOpen] = useState(false)
  const options = useMemo(
    () => paymentOptions(paymentMethods, cards, supportNativePayment),
    [paymentMethods, cards, supportNativePayment],
  )
  const chosen = options.find(option => valueOf(option) === input.value)
  const isUnavailable = Boolean(input.value) && !chosen
  const {onChange} = input
  useEffect(() => {
    // A new bill may not accept the chosen method.
    if (isUnavailable) onChange('')
  }, [isUnavailable, onChange])

  const choose = (method: string) => {
    if (method === input.value) return
    form.batch(() => {
      onChange(method)
      if (excludesCoupons(method)) form.change('coupon', undefined)
    })
    trackMethod(billDetail, method, params.serviceType)
  }
  const description = chosen && descriptions[chosen.method]
  return (
    <View>
      {!hideTitle && <Text style={inputStyles.label}>{title}</Text>}
      <Touchable
        aria-label={`${textOf(title)} ${textOf(chosen ? optionName(chosen) : placeholder)}`}
        aria-expanded={isOpen}
        disabled={options.length === 0}
        onPress={() => setIsOpen(true)}
        testID="payment_select_btn"
        style={[inputStyles.optionItemContainer, styles.toggle]}
      >
        <View style={styles.chosen}>
          {chosen ? <RenderOptionLabel {...chosen} /> : <Text style={styles.placeholder}>{placeholder}</Text>}
        </View>
        <DownSVGIcon width={20} height={20} color={appColors.main} />
      </Touchable>
      {description && <Text style={styles.description}>{description}</Text>}
      {options.length > 0 && (
        <MethodSheet
          visible={isOpen}
          options={options}
          value={input.value}
          onSelect={choose}
          onClose={() => setIsOpen(false)}
        />
      )}
    </View>
  )
}

const title = <FormattedMessage id="paymentScreenV2.paymentMethod" defaultMessage="付款方式" />
const placeholder = <FormattedMessage id="paymentScreenV2.pleaseSelectPaymentMethod" defaultMessage="請選擇付款方法" />

const descriptions: Partial<Record<string, React.ReactElement>> = {
  PAYME: (
    <FormattedMessage
      id="paymentScreenV2.paymeDescription"
      defaultMessage="您已選擇以PayMe作為付款方式，並且將被重新定向至PayMe應用程式以完成付款。"
    />
  ),
  BANK_TRANSFER: (
    <FormattedMessage
      id="paymentScreenV2.backTransferDescription"
      defaultMessage="你需要於24小時內透過銀行轉賬方式將總金額轉賬至指定銀行賬號。完成轉賬後，請將銀行入數紙發到指定的電郵。客服收到你的入數紙後會於辦公時間內處理你的訂單。"
    />
  ),
}

const styles = StyleSheet.create({
  toggle: {flexDirection: 'row', alignItems: 'center', columnGap: 8, minHeight: 48},
  chosen: {flex: 1},
  placeholder: {...typography.BodyRegular, color: colorTokens.grey50},
  description: {...typography.SmallLight, color: colorTokens.grey50, marginTop: 8},
})
