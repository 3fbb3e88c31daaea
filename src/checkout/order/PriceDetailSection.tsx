import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {DollarSVGIcon} from '@/Component/icons'
import {Divider} from '@/Component/lists/Divider'
import {SectionWrapper} from '../components/SectionWrapper'
import {usePaymentScreen} from '../PaymentScreenContext'
import {amountText, PriceDetails, PriceRow} from './PriceDetails'

/** The lines of the bill; for a deposit also the remaining amount. */
export function PriceDetailSection() {
  const {billDetail, params} = usePaymentScreen()
  const {details, deposit, price, totalPrice = 0} = billDetail
  return (
    <SectionWrapper
      icon={DollarSVGIcon}
      title={
        params.serviceType === 'P' ? (
          <FormattedMessage id="paymentScreenV2.productDetail" defaultMessage="訂單詳情" />
        ) : (
          <FormattedMessage id="paymentScreenV2.priceDetail" defaultMessage="收費詳情" />
        )
      }
    >
      {details && <PriceDetails {...billDetail} />}
      {deposit && (
        <View style={styles.deposit}>
          <Divider />
          <PriceRow isLarge label={<FormattedMessage id="paymentScreenV2.totalPrice" defaultMessage="總金額" />}>
            {amountText(totalPrice)}
          </PriceRow>
          <Divider />
          <PriceRow label={<FormattedMessage id="paymentScreenV2.deposit" defaultMessage="訂金" />}>
            {amountText(price)}
          </PriceRow>
          <PriceRow label={<FormattedMessage id="paymentScreenV2.priceRemaining" defaultMessage="剩餘金額" />}>
            {amountText(totalPrice - price)}
          </PriceRow>
        </View>
      )}
    </SectionWrapper>
  )
}

const styles = StyleSheet.create({deposit: {marginTop: 16, rowGap: 16}})
