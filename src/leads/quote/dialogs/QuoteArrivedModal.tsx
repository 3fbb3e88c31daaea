import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {useLeadTexts} from '../../texts'

interface QuoteArrivedModalProps {
  visible: boolean
  /** The press takes what was written along. */
  isTextCopied: boolean
  onPress: () => void
}

/** The customer has a quote already, but not what was written here: the rest is settled in the conversation. */
export function QuoteArrivedModal({visible, isTextCopied, onPress}: QuoteArrivedModalProps) {
  const texts = useLeadTexts()
  return (
    <ConfirmBoxModal
      isVisible={visible}
      message={isTextCopied ? `${texts.quoteArrived}\n\n${texts.textCopied}` : texts.quoteArrived}
      confirmText={texts.openConversation}
      onConfirmPress={onPress}
    />
  )
}
