import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useSyncExternalStore} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {navReset} from '@/core'
import type {ScreenProps} from '@/core'
import {isWallet} from '../bill/billRules'
import {openPayments} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import {OwnText} from '../ownTexts'

/** `payType`: a wallet such as "payme", or anything else for the bill itself. */
type ReceiptProps = ScreenProps<{billId?: string; payType?: string}>

/** Shows that somebody looks for what became of a payment. Whoever leaves is told all the same. */
export function PaymentReceiptDashboard({navigation, route: {params}}: ReceiptProps) {
  const {billId, payType = 'payme'} = params ?? {}
  const isFocused = useIsFocused()
  const open = useSyncExternalStore(openPayments.onChange, () => openPayments.find(billId))

  useEffect(() => {
    if (!billId) return navReset({index: 0, routes: [{name: 'Supplier'}]})
    const known = openPayments.find(billId)
    // A link may name a wallet though a card is being charged.
    if (!known || (isWallet(known.payType) && known.payType !== payType)) void openPayments.add({billId, payType})
  }, [billId, payType])

  const leaveOld = useEffectEvent(() => {
    if (billId && !openPayments.find(billId)) navigation.popTo('PaymentScreen', {billId, isNavgoBack: true})
  })
  useEffect(() => {
    // The outcome was told while something else lay above.
    if (isFocused) leaveOld()
  }, [isFocused])

  const news = open && newsOf(open)
  return (
    <View style={styles.screen}>
      <EntryLoading position="inlineCenter" />
      {news && (
        <>
          <Text role="alert" style={styles.text}><OwnText id={news} /></Text>
          <Button color="appColor" variant="outlined" size="small" label={<OwnText id="goBack" />} onPress={navigation.goBack} />
        </>
      )}
    </View>
  )
}

function newsOf({delay, before}: OpenPayment) {
  if (delay === 'offline') return 'stillAsking'
  // Its answer is late already.
  if (before !== undefined) return 'confirming'
  return delay && 'stillPaying'
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, rowGap: 24, backgroundColor: colorTokens.white},
  text: {...typography.BodyLight, textAlign: 'center'},
})
