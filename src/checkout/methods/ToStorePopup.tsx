import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions, typography} from '@/Component/tokens'
import {usePaymentScreen} from '../PaymentScreenContext'

/** Explains payment at the store before the pro confirms it. */
export function ToStorePopup({
  visible,
  onConfirm,
  onClose,
}: {
  visible: boolean
  onConfirm: () => void
  onClose: () => void
}) {
  const isDeal = usePaymentScreen().billType === 'DP'
  return (
    <SheetBottom
      visible={visible}
      label={<FormattedMessage id="paymentScreenV2.payUponArrival" defaultMessage="現場付款" />}
      onClosedPress={onClose}
      onBackdropPress={onClose}
    >
      <View style={styles.body}>
        <Text style={typography.BodyLight}>
          {isDeal ? (
            <FormattedMessage
              id="paymentScreenV2.payUponArrivalDescriptionDP"
              defaultMessage="提提你：如果選擇現場付款，商戶可能按原價收費 （以完成預約後平台顯示為準）。請按預約時間到達，如有更改，請盡早與商戶聯絡。"
            />
          ) : (
            <FormattedMessage
              id="paymentScreenV2.payUponArrivalDescription"
              defaultMessage="提提你：如果選擇現場付款，商戶將按原價收費。請按預約時間到達，如有更改，請盡早與商戶聯絡。"
            />
          )}
        </Text>
        <Button
          color="appColor"
          label={<FormattedMessage id="paymentScreenV2.understand" defaultMessage="明白" />}
          onPress={onConfirm}
          testID="to_store_confirm_btn"
        />
      </View>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  body: {padding: 16, paddingTop: 24, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 24},
})
