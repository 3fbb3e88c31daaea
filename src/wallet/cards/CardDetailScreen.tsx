import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorsV1, colorTokens, typography} from '@/Component/tokens'
import {deletePaymentCard, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import type {PaymentCard} from '../credits/requests'
import {CardItem} from './CardItem'

/** One saved card, and the way to be rid of it. */
export function CardDetail({route}: ScreenProps<{card?: PaymentCard}>) {
  const dispatch = useAppDispatch()
  const isDeleting = useAppSelector(state => state.payment.deletingCard)
  const card = route.params?.card
  if (!card) return null
  return (
    <View style={styles.screen}>
      <CardItem {...card} disabled lastItem />
      <Touchable disabled={isDeleting} onPress={() => dispatch(deletePaymentCard(card.id))} style={styles.delete}>
        <Text style={[styles.label, isDeleting && styles.busy]}>
          <FormattedMessage id="wallet.cardDetail.deleteCard" defaultMessage="刪除卡" />
        </Text>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, paddingTop: 16, backgroundColor: colorTokens.greyBackground},
  delete: {minHeight: 56, alignItems: 'center', justifyContent: 'center'},
  label: {...typography.BodyRegular, color: colorsV1.red},
  busy: {opacity: 0.5},
})
