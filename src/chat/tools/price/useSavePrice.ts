import {useRef, useState} from 'react'
import {sendOnce} from '@/core'
import {getConversationQuote} from '../../requests'
import {updateQuote} from '../requests'
import type {PriceUpdate} from '../requests'
import {hasPrice} from './priceValues'

/** The customer is told of each update: one whose reply got lost must not be told twice. */
export function useSavePrice() {
  const wanted = useRef<PriceUpdate>(undefined)
  const [save] = useState(() => sendOnce(updateQuote, async () => {
    const {current: update} = wanted
    return update !== undefined && hasPrice((await getConversationQuote(update.quoteId)).data ?? {}, update)
  }))
  return (update: PriceUpdate) => {
    wanted.current = update
    return save(update)
  }
}
