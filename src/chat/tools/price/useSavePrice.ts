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
  const currentPrice: typeof price = priceOf(priceValuesOf(quote))
  const fields = Object.keys({...currentPrice, ...price}) as (keyof typeof price)[]
  return fields.every(field => currentPrice[field] === price[field])
}

/** Saves a price. The customer is notified of each update, so one whose reply was lost is not sent twice. */
export function useSavePrice() {
  const lastUpdate = useRef<PriceUpdate>(undefined)
  const [save] = useState(() =>
    sendOnce(updateQuote, async () => {
      const {current: update} = lastUpdate
      return update !== undefined && hasPrice((await getConversationQuote(update.quoteId)).data ?? {}, update)
    }),
  )
  return (update: PriceUpdate) => {
    lastUpdate.current = update
    return save(update)
  }
}
