import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'

const backgrounds = {PayMe: '#DB0011', AlipayHK: '#00AEEF'}

/** A wallet's own button: "Pay with" and its name, in its colours. */
export function WalletButtonFace({name}: {name: keyof typeof backgrounds}) {
  const isChinese = useDisplayLocale().includes('zh')
  const pay = <FormattedMessage id="paymentScreenV2.alipayhkPopup.btnPayment" defaultMessage="付款" />
  return (
    <View style={[styles.face, {backgroundColor: backgrounds[name]}]}>
      <Text style={styles.text}>
        {isChinese ? <FormattedMessage id="paymentScreenV2.alipayhkPopup.btnWith" defaultMessage="以" /> : pay}
        <Text style={styles.name}> {name} </Text>
        {isChinese && pay}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  face: {height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center'},
  text: {...typography.BodyBold, color: '#FFFFFF'},
  name: {...typography.Large, fontWeight: '800', color: '#FFFFFF'},
})
