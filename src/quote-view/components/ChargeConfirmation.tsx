import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'

type Send = () => void

/** Holds back an action that costs credits until the pro has agreed to it. */
export function useChargeConfirmation() {
  const [pending, setPending] = useState<{send: Send}>()
  return {
    isAsking: pending !== undefined,
    ask: (send: Send) => setPending({send}),
    agree: () => {
      setPending(undefined)
      pending?.send()
    },
    cancel: () => setPending(undefined),
  }
}

interface ChargeConfirmationProps extends ReturnType<typeof useChargeConfirmation> {
  credit: number | undefined
}

export const ChargeConfirmation = ({isAsking, agree, cancel, credit}: ChargeConfirmationProps) => (
  <ConfirmBoxModal
    isVisible={isAsking}
    title={<FormattedMessage id="quote.quoteView.assistMatch.confirmBid.title" defaultMessage="聯繫客人需支付金幣" />}
    message={
      <FormattedMessage
        id="quote.quoteView.assistMatch.confirmBid.message"
        defaultMessage="本次聯繫客人需要{credit}個金幣扣費將會在你聯繫客戶或更新價格後發生"
        values={{credit: credit || ''}}
      />
    }
    confirmText={<FormattedMessage id="confirmModal.confirm" defaultMessage="確認" />}
    onConfirmPress={agree}
    showCancelButton
    onCancelPress={cancel}
  />
)
