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
  /** The one that was pressed. */
  card?: PaymentCard
  /** A change or removal runs; the next one waits for it. */
  isBusy: boolean
  onChangeDefault: (card: PaymentCard) => void
  onRemove: (card: PaymentCard) => void
  onClose: () => void
}

/** What can be done with a saved card. Its removal is asked about once the sheet has gone. */
export function ManageCard({card, isBusy, onChangeDefault, onRemove, onClose}: ManageCardProps) {
  // The sheet still shows it on its way out.
  const [shown, setShown] = useState(card)
  if (card && card !== shown) setShown(card)
  const unwanted = useRef<PaymentCard>(undefined)
  const [asked, setAsked] = useState<PaymentCard>()

  const remove = () => {
    unwanted.current = card
    onClose()
  }
  const ask = () => {
    setAsked(unwanted.current)
    unwanted.current = undefined
  }
  const confirm = () => {
    setAsked(undefined)
    if (asked) onRemove(asked)
  }
  return (
    <>
      <SheetBottom
        visible={card !== undefined}
        label={cardTexts.manageCard}
        showLoading={isBusy}
        onBackdropPress={onClose}
        onClosedPress={onClose}
        onCloseAnimationEnd={ask}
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
        visible={asked !== undefined}
        middleIcon={done}
        header={cardTexts.removeCard}
        message={
          <OwnText
            id="cardManagementScreen.removeConfirmMsg"
            defaultMessage="確定移除 ···· {last4} 信用卡?"
            english="Remove card ···· {last4}?"
            values={{last4: asked?.last4}}
          />
        }
        alignCenter
        actions={[
          {color: 'secondary', label: cardTexts.cancel, onPress: () => setAsked(undefined)},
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
