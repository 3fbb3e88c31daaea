import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {useLeadTexts} from '../../texts'

interface QuoteArrivedModalProps {
  visible: boolean
  onPress: () => void
}

/** A quote that seemed lost has arrived, and was changed since: the rest is settled in the conversation. */
export function QuoteArrivedModal({visible, onPress}: QuoteArrivedModalProps) {
  const texts = useLeadTexts()
  return (
    <ConfirmBoxModal
      isVisible={visible}
      message={texts.quoteArrived}
      confirmText={texts.openConversation}
      onConfirmPress={onPress}
    />
  )
}
