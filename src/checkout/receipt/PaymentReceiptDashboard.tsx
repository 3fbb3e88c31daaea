import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {navReset} from '@/core'
import type {ScreenProps} from '@/core'
import {openPayments} from '../bill/openPayments'
import {ask} from '../bill/till'
import {OwnText} from '../ownTexts'

type ReceiptProps = ScreenProps<{
  billId?: string
  /** A wallet such as "payme", or anything else for the bill itself. */
  payType?: string
  /** The checkout follows the payment already. Its end may be told before this screen is drawn. */
  isKnown?: boolean
}>

/** Shows that somebody looks for what became of a payment. Whoever leaves is told all the same. */
export function PaymentReceiptDashboard({navigation, route: {params}}: ReceiptProps) {
  const {billId, payType = 'payme', isKnown} = params ?? {}
  const isFocused = useIsFocused()

  const isAsked = useRef(false)
  useEffect(() => {
    if (!billId) return navReset({index: 0, routes: [{name: 'Supplier'}]})
    if (isKnown) isAsked.current = true
    else void ask(billId, payType).then(() => void (isAsked.current = true))
  }, [billId, payType, isKnown])

  const leaveOld = useEffectEvent(() => {
    if (billId && isAsked.current && !openPayments.find(billId))
      navigation.popTo('PaymentScreen', {billId, isNavgoBack: true})
  })
  useEffect(() => {
    // The outcome was told while something else lay above.
    if (isFocused) leaveOld()
  }, [isFocused])

  return (
    <View style={styles.screen}>
      <EntryLoading position="inlineCenter" />
      <Text role="alert" style={styles.text}>
        <OwnText id="confirming" />
      </Text>
      <Button
        color="appColor"
        variant="outlined"
        size="small"
        label={<OwnText id="goBack" />}
        onPress={navigation.goBack}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    rowGap: 24,
    backgroundColor: colorTokens.white,
  },
  text: {...typography.BodyLight, textAlign: 'center'},
})
