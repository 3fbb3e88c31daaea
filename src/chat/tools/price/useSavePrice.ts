import {useRef, useState} from 'react'
import {sendOnce} from '@/core'
import {priceOf, priceValuesOf} from '@/leads'
import {getConversationQuote} from '../../requests'
import type {Quote} from '../../requests'
import {updateQuote} from '../requests'
import type {PriceUpdate} from '../requests'

/** Whether the quote already has this price and this comment. */
function hasPrice(quote: Quote, {quoteId, comment, ...price}: PriceUpdate): boolean {
  if (comment !== undefined && quote.comment !== comment) return false
  const present: object = priceOf(priceValuesOf(quote))
  return (Object.keys({...present, ...price}) as (keyof typeof price)[]).every(
    field => (present as typeof price)[field] === price[field],
  )
}

/** Saves a price. The customer is notified of each update, so one whose reply was lost is not sent twice. */
export function useSavePrice() {
  const wanted = useRef<PriceUpdate>(undefined)
  const [save] = useState(() =>
    sendOnce(updateQuote, async () => {
      const {current: update} = wanted
      return update !== undefined && hasPrice((await getConversationQuote(update.quoteId)).data ?? {}, update)
    }),
  )
  return (update: PriceUpdate) => {
    wanted.current = update
    return save(update)
  }
}
