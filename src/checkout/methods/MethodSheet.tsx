import {useState} from 'react'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {noSubscription, useFormValue} from '@/Component/fields/formFields'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import {useNewCard} from '@/wallet/cards'
import {StripeCardField} from '../cards'
import type {PaymentOption} from '../cards'
import {usePaymentScreen} from '../PaymentScreenContext'
import {MethodOption} from './MethodOption'
import {valueOf} from './options'

interface MethodSheetProps {
  visible: boolean
  options: readonly PaymentOption[]
  value: string
  onSelect: (value: string) => void
  onClose: () => void
}

interface CardFacts {
  last4?: string
  expMonth?: number
  expYear?: number
}

/** The bill's payment methods, and the form for a new card. */
export function MethodSheet({visible, options, value, onSelect, onClose}: MethodSheetProps) {
  const {cards, updateBillSetting} = usePaymentScreen()
  const [mode, setMode] = useState<'list' | 'newCardForm'>('list')

  const newCard = useNewCard(cards.length, ({data = {}}, token) => {
    const facts = (token.card ?? {}) as CardFacts
    const saved = data.paymentCards ?? []
    // If the list has no new id, the same card was saved before: find it by its digits and expiry date.
    const added =
      saved.find(({id}) => !cards.some(card => card.id === id)) ??
      saved.find(
        card => card.last4 === facts.last4 && card.expMonth === facts.expMonth && card.expYear === facts.expYear,
      )
    updateBillSetting(data)
    if (added) onSelect(String(added.id))
    setMode('list')
    onClose()
  })
  const select = (chosen: string) => {
    if (chosen === 'new') {
      setMode('newCardForm')
      return
    }
    onClose()
    onSelect(chosen)
  }
  const goBack = () => {
    if (newCard.isBusy) return
    if (mode === 'list') onClose()
    else setMode('list')
  }
  return (
    <SheetBottom
      visible={visible}
      hasTextInput
      label={
        mode === 'list' ? (
          <FormattedMessage id="paymentScreenV2.selectPaymentMethod" defaultMessage="選擇付款方法" />
        ) : (
          <FormattedMessage id="paymentScreenV2.newCreditCard" defaultMessage="新增信用卡" />
        )
      }
      flexNum={columns}
      showBackButton={mode === 'newCardForm'}
      showLoading={newCard.isBusy}
      errorBox={newCard.errorBox}
      onClosedPress={goBack}
      onBackdropPress={goBack}
    >
      {mode === 'list' ? (
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content} role="radiogroup">
          {options.map(option => (
            <MethodOption key={valueOf(option)} {...option} selected={valueOf(option) === value} onSelect={select} />
          ))}
        </ScrollView>
      ) : (
        // Separate from the checkout's form, which an incomplete card would make invalid.
        <Form onSubmit={() => void newCard.submit()} subscription={noSubscription}>
          {({handleSubmit}) => (
            <View style={styles.content}>
              <StripeCardField />
              <CompleteButton isBusy={newCard.isBusy} onPress={() => void handleSubmit()} />
            </View>
          )}
        </Form>
      )}
    </SheetBottom>
  )
}

/** Makes room for the long English title on a small phone. */
const columns = {left: 1, center: 5, right: 1}

const CompleteButton = ({isBusy, onPress}: {isBusy: boolean; onPress: () => void}) => (
  <Button
    color="appColor"
    disabled={!useFormValue('cardInfo') || isBusy}
    label={<FormattedMessage id="paymentScreenV2.complete" defaultMessage="完成" />}
    onPress={onPress}
    testID="new_card_submit"
  />
)

const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {padding: 16, paddingTop: 24, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 8},
})
