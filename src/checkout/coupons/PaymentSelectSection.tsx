import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {CardSVGIcon} from '@/Component/icons'
import {takesCoupons} from '../bill/billRules'
import {SectionWrapper} from '../components/SectionWrapper'
import {MethodSelect} from '../methods/MethodSelect'
import {usePaymentScreen} from '../PaymentScreenContext'
import {CouponSelect} from './CouponSelect'

/** The choice of the payment method and the coupon. */
export function PaymentSelectSection() {
  const {billDetail} = usePaymentScreen()
  const hasCoupons = takesCoupons(billDetail)
  const isFree = billDetail.price <= 0
  if (isFree && !hasCoupons) return null
  return (
    <SectionWrapper
      icon={CardSVGIcon}
      title={<FormattedMessage id="paymentScreenV2.paymentMethod" defaultMessage="付款方式" />}
    >
      <View style={styles.fields}>
        {hasCoupons && <CouponSelect />}
        {!isFree && <MethodSelect hideTitle={!hasCoupons} />}
      </View>
    </SectionWrapper>
  )
}

const styles = StyleSheet.create({fields: {rowGap: 22}})
