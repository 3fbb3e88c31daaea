import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {HOME_CARE_WHATSAPP, WHATSAPP_WEB_URL} from '@/buildSettings'
import {Touchable} from '@/Component/buttons/Touchable'
import {WhatsAppSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {openAddress} from '@/core'

/** Opens a WhatsApp conversation with the staff who place home carers. */
export function AMEnquiryButton({proName = ''}: {proName?: string}) {
  const {formatMessage} = useIntl()
  const enquire = () => {
    const message = formatMessage(
      {id: 'dedivevEvuDetail.infoSection.careProWhatsappMsg', defaultMessage: '你好，我想查詢 {proName} 的陪月服務。'},
      {proName},
    )
    void openAddress(
      `${WHATSAPP_WEB_URL}/send/?phone=${HOME_CARE_WHATSAPP}&text=${encodeURIComponent(message)}&app_absent=0`,
    )
  }
  return (
    <View style={styles.row}>
      <Touchable onPress={enquire} isWithoutFeedback={false} style={styles.button}>
        <Text style={styles.label}>
          <FormattedMessage id="dedivevEvuDetail.amEnquiryButton.label" defaultMessage="一對一專員諮詢" />
        </Text>
        <WhatsAppSVGIcon width={16} height={16} color={colorTokens.vakoRed} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {paddingHorizontal: 16, paddingTop: 16, paddingBottom: 34},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 4,
    borderRadius: 8,
    paddingVertical: 8,
    paddingHorizontal: 16,
    backgroundColor: colorTokens.grey5,
  },
  label: {...typography.BodyBold, color: colorTokens.vakoRed},
})
