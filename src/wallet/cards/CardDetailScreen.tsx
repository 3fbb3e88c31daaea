import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {colorsV1, colorTokens} from '@/Component/tokens'
import {deletePaymentCard, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import type {PaymentCard} from '../credits/requests'
import {CardItem} from './CardItem'

/** One saved card, with a button to delete it. */
export function CardDetail({route}: ScreenProps<{card?: PaymentCard}>) {
  const dispatch = useAppDispatch()
  const isDeleting = useAppSelector(state => state.payment.deletingCard)
  const card = route.params?.card
  if (!card) return null
  return (
    <View style={styles.screen}>
      <CardItem {...card} disabled lastItem />
      <RippleButton
        text
        disabled={isDeleting}
        label={<FormattedMessage id="wallet.cardDetail.deleteCard" defaultMessage="刪除卡" />}
        textLabelStyle={styles.delete}
        onPress={() => dispatch(deletePaymentCard(card.id))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, paddingTop: 16, backgroundColor: colorTokens.greyBackground},
  delete: {color: colorsV1.red},
})
