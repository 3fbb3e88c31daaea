import {StyleSheet, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {CopySVGIcon} from '@/Component/icons'
import {formatDate, formatTime} from '@/Component/texts/format'
import {colorTokens, dimensions} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {triggerSnackbar, useAppDispatch} from '@/core'
import {copyText} from '@/platform/clipboard'
import {usePaymentScreen} from '../PaymentScreenContext'
import {DetailItem} from './DetailItem'
import {OwnText} from '../ownTexts'

/** Places the snackbar above the footer. */
const NOTICE_BOTTOM = dimensions.isIphoneX ? 114 : 104

/** Which booking is moved, from when to when. */
export function RescheduleInfo() {
  const {billDetail} = usePaymentScreen()
  const locale = useDisplayLocale()
  const range = (start?: string, end?: string) =>
    `${formatDate(start, null, locale)} ${formatTime(start)} - ${formatTime(end)}`
  return (
    <View style={styles.block}>
      <OrderNoColumn orderNo={billDetail.requestId ?? ''} serviceName={billDetail.categoryLabel} />
      <DetailItem
        items={[{label: texts.before, value: range(billDetail.oldServiceStartTime, billDetail.oldServiceEndTime)}]}
      />
      <DetailItem
        noBorderBottom
        items={[{label: texts.now, value: range(billDetail.newServiceStartTime, billDetail.newServiceEndTime)}]}
      />
    </View>
  )
}

function OrderNoColumn({orderNo, serviceName}: {orderNo: string; serviceName?: string}) {
  const dispatch = useAppDispatch()
  const commonLabel = useCommonLabel()
  const copy = () => {
    void copyText(orderNo)
    dispatch(triggerSnackbar(texts.copied, null, true, false, NOTICE_BOTTOM))
  }
  const copyButton = (
    <Touchable aria-label={commonLabel('copy')} hitSlop={14} onPress={copy}>
      <CopySVGIcon width={16} height={16} color={colorTokens.grey} />
    </Touchable>
  )
  return (
    <DetailItem
      items={[
        {label: texts.orderNo, value: orderNo, valueRight: copyButton},
        {label: texts.service, value: serviceName},
      ]}
    />
  )
}

const texts = {
  orderNo: <OwnText id="componentV2.directService.rescheduleInfo.orderNo" />,
  service: <OwnText id="componentV2.directService.rescheduleInfo.bookService" />,
  before: <OwnText id="componentV2.directService.rescheduleInfo.originServiceTime" />,
  now: <OwnText id="componentV2.directService.rescheduleInfo.newServiceTime" />,
  copied: <OwnText id="paymentScreenV2.copied" />,
}

const styles = StyleSheet.create({block: {marginHorizontal: 16}})
