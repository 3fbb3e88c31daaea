import {useState} from 'react'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {lackedSession, triggerError, useAppDispatch} from '@/core'
import type {ErrorRecord, ReplyEnvelope} from '@/core'
import {cards as cardService} from '@/platform/cards'
import type {CardToken} from '@/platform/cards/types'
import {keyboard} from '@/platform/keyboard'
import type {PaymentSettings} from '../credits/requests'
import {useAddCard} from './queries'
import {cardTexts} from './texts'

/** Saves the card that was entered in the card field. `savedCount`: how many cards are saved already. */
export function useNewCard(
  savedCount: number,
  onAdded: (reply: ReplyEnvelope<PaymentSettings>, token: CardToken) => void,
) {
  const dispatch = useAppDispatch()
  const [isVerifying, setIsVerifying] = useState(false)
  const [error, setError] = useState<ErrorDialogRecord>()
  const add = useAddCard(savedCount)
  const isBusy = isVerifying || add.isLoading

  const submit = async (choices: {default?: boolean} = {}) => {
    if (isBusy) return
    keyboard.dismiss()
    setIsVerifying(true)
    const token: CardToken | undefined = await cardService.createToken().catch(() => undefined)
    setIsVerifying(false)
    if (!token?.id) {
      setError({errorMessage: cardTexts.getTokenFail})
      return
    }
    add.mutate(
      {paymentMethod: 'STRIPE', stripeToken: token.id, cardToken: token.id, cardInfo: token.card, ...choices},
      {
        onSuccess: reply => onAdded(reply, token),
        onError: (failure: ErrorRecord) => {
          if (lackedSession(failure)) dispatch(triggerError(failure))
          else setError(failure)
        },
      },
    )
  }
  return {
    submit,
    isBusy,
    isVerifying,
    errorBox: {visible: error !== undefined, error, onClose: () => setError(undefined)},
  }
}
