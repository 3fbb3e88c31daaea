import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {OwnText} from '@/Component/texts/OwnText'

interface QuoteArrivedModalProps {
  visible: boolean
  /** The button also copies the description, to be pasted into the conversation. */
  isTextCopied: boolean
  onPress: () => void
}

/** Says that the customer already has an earlier quote, which can be updated in the conversation, but not this one. */
export const QuoteArrivedModal = ({visible, isTextCopied, onPress}: QuoteArrivedModalProps) => (
  <ConfirmBoxModal
    isVisible={visible}
    message={
      <>
        <OwnText
          id="bid.quote.arrived"
          defaultMessage="客戶已收到你的報價，你剛才填寫的未有送出。你可在對話中更新報價。"
          english="The customer already has your quote. What you wrote since was not sent; you can update the quote in the conversation."
        />
        {isTextCopied && (
          <>
            {'\n\n'}
            <OwnText
              id="bid.quote.textCopied"
              defaultMessage="你寫的報價說明會一併複製，可在對話中貼上。"
              english="Your description will be copied, so that you can paste it there."
            />
          </>
        )}
      </>
    }
    confirmText={<OwnText id="bid.quote.toConversation" defaultMessage="前往對話" english="Open conversation" />}
    onConfirmPress={onPress}
  />
)
