import {useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import {
  getApi,
  getUser,
  isUnanswered,
  postApi,
  queryClient,
  sendOnce,
  useAppSelector,
  useMutationWithError,
  useQueryWithError,
} from '@/core'
import type {ErrorRecord, ReplyEnvelope} from '@/core'
import type {CardToken} from '@/platform/cards/types'
import type {PaymentCard, PaymentSettings} from '../credits/requests'

type SettingsReply = ReplyEnvelope<PaymentSettings>

const getSettings = () => getApi<PaymentSettings>('/api/payment/setting', {params: {}})
const keyOf = (userId: string | undefined) => ['user-card', userId]
const NO_CARDS: PaymentCard[] = []

export function useCards() {
  const {userId} = useAppSelector(getUser)
  const key = keyOf(userId)
  const query = useQueryWithError<PaymentSettings>(
    key,
    async () => {
      const reply = await getSettings()
      // Settings without a list of cards leave the cached cards as they are.
      const cachedCards = queryClient.getQueryData<SettingsReply>(key)?.data?.paymentCards
      return {...reply, data: {...reply.data, paymentCards: reply.data?.paymentCards ?? cachedCards}}
    },
    'whenCached',
  )
  const updateCache = (reply: SettingsReply) =>
    queryClient.setQueryData<SettingsReply>(key, cached => ({
      ...cached,
      data: {...cached?.data, paymentCards: reply.data?.paymentCards ?? []},
    }))
  return {...query, cards: query.data.paymentCards ?? NO_CARDS, updateCache}
}

interface NewCard {
  paymentMethod: 'STRIPE'
  stripeToken: string
  cardToken: string
  cardInfo?: CardToken['card']
  default?: boolean
}

/**
 * Adds a card only once, even if a reply is lost. As each attempt has a new token, only the list of saved cards shows
 * whether an earlier one has arrived: it is longer than before, and one card has the last digits of the new one.
 */
export function useAddCard(savedCount: number) {
  const getSavedCount = useStableCallback(() => savedCount)
  const [add] = useState(() => {
    let reply: SettingsReply = {}
    let last4: string | undefined
    const send = async (data: NewCard) => {
      reply = await postApi<PaymentSettings>('/api/payment/paymentcard/add', {data, params: {}})
    }
    const hasArrived = async () => {
      reply = await getSettings()
      const saved = reply.data?.paymentCards ?? []
      return saved.length > getSavedCount() && saved.some(card => !last4 || card.last4 === last4)
    }
    const sendCard = sendOnce(send, hasArrived)
    return async (card: NewCard) => {
      last4 = card.cardInfo?.last4
      await sendCard(card)
      return reply
    }
  })
  return useMutationWithError<PaymentSettings, NewCard>(add, {}, true)
}

export const useRemoveCard = (onRemoved: (reply: SettingsReply) => void) =>
  useMutationWithError<PaymentSettings, {paymentCardId: string}>(
    data =>
      postApi<PaymentSettings>('/api/payment/paymentcard/delete', {data, params: {}}).catch(
        async (error: ErrorRecord) => {
          // The card may have been removed already, by an earlier attempt or on another phone.
          const reply = isUnanswered(error) ? undefined : await getSettings().catch(() => undefined)
          if (reply?.data?.paymentCards?.every(({id}) => id !== data.paymentCardId)) return reply
          throw error
        },
      ),
    {onSuccess: onRemoved},
  )

export const useChangeDefault = (onChanged: (card: {paymentCardId: string; default: boolean}) => void) =>
  useMutationWithError<unknown, {paymentCardId: string; default: boolean}>(
    data => postApi('/api/payment/paymentcard/changedefault', {data, params: {}}),
    {onSuccess: (_reply, card) => onChanged(card)},
  )
