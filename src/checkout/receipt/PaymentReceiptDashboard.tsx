import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {navReset} from '@/core'
import type {ScreenProps} from '@/core'
import {openPayments} from '../bill/openPayments'
import {noteLinkedPayment} from '../bill/charge'
import {OwnText} from '../ownTexts'

type ReceiptProps = ScreenProps<{
  billId?: string
  /** How the bill is being paid. If this is a wallet, such as "payme", it is also checked for the outcome. */
  payType?: string
  /** Set by the checkout, which has noted the payment already. Noting it again could revive one that has just ended. */
  isAlreadyNoted?: boolean
}>

/** Shown while a payment has no known outcome. `PaymentMonitor` reports it, even if the pro has left this screen. */
export function PaymentReceiptDashboard({navigation, route: {params}}: ReceiptProps) {
  const {billId, payType = 'payme', isAlreadyNoted} = params ?? {}
  const isFocused = useIsFocused()

  const isNoted = useRef(false)
  useEffect(() => {
    if (!billId) return navReset({index: 0, routes: [{name: 'Supplier'}]})
    if (isAlreadyNoted) isNoted.current = true
    else void noteLinkedPayment(billId, payType).then(() => void (isNoted.current = true))
  }, [billId, payType, isAlreadyNoted])

  const leaveIfEnded = useEffectEvent(() => {
    if (billId && isNoted.current && !openPayments.find(billId))
      navigation.popTo('PaymentScreen', {billId, isNavgoBack: true})
  })
  useEffect(() => {
    // If the outcome was reported while another screen was in front, there is nothing left to wait for.
    if (isFocused) leaveIfEnded()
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
