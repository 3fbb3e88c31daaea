import {useState} from 'react'
import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {OrderSVGIcon, UpSVGIcon} from '@/Component/icons'
import {Collapsible} from '@/Component/layout/Collapsible'
import {Divider} from '@/Component/lists/Divider'
import {formatDate} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {usePaymentScreen} from '../PaymentScreenContext'
import {OwnText} from '../ownTexts'

/** What is bought, with collapsible details. */
export function InfoWrapper({children}: {children?: ReactNode}) {
  const {billDetail, billType, showDetail} = usePaymentScreen()
  const [isOpen, setIsOpen] = useState(showDetail)
  const {itemName, subTitle} = billDetail
  return (
    <View style={styles.block}>
      <Text role="heading" style={typography.Title2}>
        {itemName}
      </Text>
      {!!subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
      {billType === 'DP' && <Summary />}
      {children && (
        <>
          <Divider style={styles.divider} />
          <Touchable
            aria-expanded={isOpen}
            onPress={() => setIsOpen(!isOpen)}
            testID="service_detail_collapse_button"
            style={styles.row}
          >
            <OrderSVGIcon width={20} height={20} />
            <Text style={styles.title}>
              <DetailsTitle />
            </Text>
            <UpSVGIcon width={20} height={20} style={!isOpen && styles.down} />
          </Touchable>
          <Collapsible isOpen={isOpen} duration={300}>
            <View style={styles.details}>{children}</View>
          </Collapsible>
        </>
      )}
    </View>
  )
}

function DetailsTitle() {
  const {billDetail, billType, params} = usePaymentScreen()
  if (billType !== 'DP') return <FormattedMessage id="paymentScreenV2.serviceDetail" defaultMessage="服務詳情" />
  if (params.serviceType === 'P')
    return <FormattedMessage id="paymentScreenV2.productDetail" defaultMessage="訂單詳情" />
  return billDetail.bookDetail ? (
    <FormattedMessage id="paymentScreenV2.bookingDetail" defaultMessage="預約詳情" />
  ) : (
    <FormattedMessage id="paymentScreenV2.dealDetail" defaultMessage="優惠詳情" />
  )
}

/** The date for which a deal is booked, or when a package was bought and until when it can be used. */
function Summary() {
  const {
    billDetail: {bookDetail, createDate, dealTransExpiredDay},
    params,
  } = usePaymentScreen()
  const locale = useDisplayLocale()
  const dayOf = (date?: string) => formatDate(date, null, locale, true, false, true, true, true)
  if (bookDetail?.bookDate) {
    return (
      <Text style={styles.summary}>
        <Text style={typography.BodyBold}>
          <FormattedMessage id="paymentScreenV2.serviceDate" defaultMessage="預約日期" />
        </Text>
        {`\n${dayOf(bookDetail.bookDate)}`}
      </Text>
    )
  }
  if (!params.isPackageDeal) return null
  return (
    <>
      <Text style={styles.summary}>
        <Text style={typography.BodyBold}>
          <OwnText id="paymentScreenV2.purchaseDate" />
        </Text>
        {`\n${dayOf(createDate)}`}
      </Text>
      <Text style={styles.summary}>
        <Text style={typography.BodyBold}>
          <OwnText id="paymentScreenV2.packageDealReminderTitle" />
        </Text>
        {'\n'}
        <OwnText
          id="paymentScreenV2.packageDealReminderContent"
          values={{date: formatDate(dealTransExpiredDay, null, locale)}}
        />
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  block: {padding: 16, paddingVertical: 24, backgroundColor: colorTokens.white},
  subTitle: {...typography.BodyLight, color: colorTokens.grey50, marginTop: 4},
  summary: {...typography.BodyLight, marginTop: 16},
  divider: {marginTop: 16},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8, paddingTop: 16},
  title: {...typography.BodyBold, flex: 1},
  down: {transform: [{rotate: '180deg'}]},
  details: {paddingTop: 16},
})
