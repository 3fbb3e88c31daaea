import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {BaseButton} from '@/Component/buttons/BaseButton'
import {SuccessSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {OwnText} from '@/Component/texts/OwnText'
import {dimensions} from '@/Component/tokens'
import type {PaymentCard} from '../credits/requests'
import {cardTexts} from './texts'

interface ManageCardProps {
  /** The card that was pressed; the sheet is open while it is set. */
  card?: PaymentCard
  /** A change or removal is in flight. */
  isBusy: boolean
  onChangeDefault: (card: PaymentCard) => void
  onRemove: (card: PaymentCard) => void
  onClose: () => void
}

/** The actions for a saved card. The confirmation of its removal opens once the sheet has closed. */
export function ManageCard({card, isBusy, onChangeDefault, onRemove, onClose}: ManageCardProps) {
  // Keeps the card for the sheet's closing animation.
  const [shown, setShown] = useState(card)
  if (card && card !== shown) setShown(card)
  const removeAfterClosing = useRef<PaymentCard>(undefined)
  const [cardToRemove, setCardToRemove] = useState<PaymentCard>()

  const remove = () => {
    removeAfterClosing.current = card
    onClose()
  }
  const askToConfirm = () => {
    setCardToRemove(removeAfterClosing.current)
    removeAfterClosing.current = undefined
  }
  const confirm = () => {
    setCardToRemove(undefined)
    if (cardToRemove) onRemove(cardToRemove)
  }
  return (
    <>
      <SheetBottom
        visible={card !== undefined}
        label={cardTexts.manageCard}
        showLoading={isBusy}
        onBackdropPress={onClose}
        onClosedPress={onClose}
        onCloseAnimationEnd={askToConfirm}
      >
        <View style={styles.actions}>
          <BaseButton
            label={shown?.default ? cardTexts.removeDefaultCard : cardTexts.setDefaultCard}
            onPress={() => card && onChangeDefault(card)}
          />
          <BaseButton label={cardTexts.removeCard} onPress={remove} />
        </View>
      </SheetBottom>
      <DialogWrapper
        visible={cardToRemove !== undefined}
        middleIcon={done}
        header={cardTexts.removeCard}
        message={
          <OwnText
            id="cardManagementScreen.removeConfirmMsg"
            defaultMessage="確定移除 ···· {last4} 信用卡?"
            english="Remove card ···· {last4}?"
            values={{last4: cardToRemove?.last4}}
          />
        }
        alignCenter
        actions={[
          {color: 'secondary', label: cardTexts.cancel, onPress: () => setCardToRemove(undefined)},
          {label: cardTexts.confirm, onPress: confirm},
        ]}
      />
    </>
  )
}

const done = <SuccessSVGIcon />

const styles = StyleSheet.create({
  actions: {padding: 16, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 12},
})
