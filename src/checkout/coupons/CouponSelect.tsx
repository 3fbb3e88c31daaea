import {useMemo, useState} from 'react'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Text, StyleSheet, View} from 'react-native'
import {Dropdown} from '@/Component/fields/Dropdown'
import type {DropdownOption} from '@/Component/fields/Dropdown'
import {useFormField, useFormValue} from '@/Component/fields/formFields'
import {PlusSVGIcon} from '@/Component/icons'
import {appColors, inputStyles, typography} from '@/Component/tokens'
import {UniversalTracker} from '@/core'
import {excludesCoupons} from '../bill/billRules'
import type {CheckoutFormValues} from '../bill/useBillState'
import {usePaymentScreen} from '../PaymentScreenContext'
import type {Coupon} from '../requests'
import {PromoCodeField} from './PromoCodeField'

const NEW_CODE = 'newPromoCode'

/** One of the pro's coupons for this bill, or a promo code. */
export function CouponSelect() {
  const {coupons, refreshCoupons} = usePaymentScreen()
  const form = useForm<CheckoutFormValues>()
  const {input} = useFormField('coupon')
  const method = useFormValue('useSavedCard')
  const isDisabled = excludesCoupons(method)
  const [wantsCode, setWantsCode] = useState(false)
  const isEntering = wantsCode && !isDisabled
  if (wantsCode && isDisabled) setWantsCode(false)
  const options = useMemo(() => [...coupons.map(optionOf), ...otherOptions], [coupons])

  const choose = (value: string) => {
    setWantsCode(value === NEW_CODE)
    const coupon = coupons.find(({id}) => id === value)
    if (coupon) trackDiscount(coupon)
    input.onChange(value === NEW_CODE ? '' : value)
  }
  const applyCode = async (voucherId: string) => {
    // Read only now, as the payment method may have changed while the code was being checked.
    const isMethodExcluded = excludesCoupons(form.getState().values.useSavedCard)
    form.batch(() => {
      form.change('coupon', voucherId)
      if (isMethodExcluded) form.change('useSavedCard', undefined)
    })
    await refreshCoupons()
    setWantsCode(false)
  }

  const hasCoupons = coupons.length > 0
  return (
    <View style={styles.fields}>
      {hasCoupons ? (
        <Dropdown
          label={header}
          placeholder={placeholder}
          optionListTitle={placeholder}
          optionSize="large"
          options={options}
          selectedValue={isEntering ? NEW_CODE : input.value}
          onChange={choose}
          disabled={isDisabled}
          testID="coupon"
        />
      ) : (
        <Text style={[inputStyles.label, styles.label]}>{header}</Text>
      )}
      {(isEntering || !hasCoupons) && (
        <PromoCodeField autoFocus={isEntering} onSuccess={voucherId => void applyCode(voucherId)} />
      )}
    </View>
  )
}

const header = <FormattedMessage id="paymentScreenV2.couponSelectHeader" defaultMessage="兌換/選擇優惠碼 (如有)" />
const placeholder = <FormattedMessage id="paymentScreenV2.selectCoupon" defaultMessage="選擇優惠碼" />

const otherOptions: DropdownOption<string>[] = [
  {
    value: NEW_CODE,
    label: <FormattedMessage id="paymentScreenV2.enterPromoCode" defaultMessage="輸入優惠碼" />,
    prefixComponent: <PlusSVGIcon width={20} height={20} color={appColors.main} />,
  },
  {value: '', label: <FormattedMessage id="paymentScreenV2.noCouponUse" defaultMessage="不使用優惠券" />},
]

const optionOf = ({id, name = '', discountAmount}: Coupon): DropdownOption<string> => ({
  value: id,
  label: name,
  customLabel: (
    <Text style={typography.BodyRegular}>
      {name}
      {!!discountAmount && <Text style={styles.discount}> -${discountAmount / 100}</Text>}
    </Text>
  ),
})

function trackDiscount({type, typeLabel, name, discountAmount = 0}: Coupon) {
  UniversalTracker.mpEventTrack('Discount Applied', {
    discount_type: type,
    discount_type_name: typeLabel,
    discount_code: name,
    discount_value: discountAmount / 100,
    auto_apply: false,
    business_model: 'Generic',
  })
}

const styles = StyleSheet.create({
  fields: {rowGap: 8},
  label: {marginBottom: -4},
  discount: {color: appColors.main},
})
