import {useEffect, useRef, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {sendOnce, UniversalTracker} from '@/core'
import {PriceSection} from '@/leads'
import {chatScreenMessages} from '../../conversation/texts'
import {getConversationQuote} from '../../requests'
import type {Quote} from '../../requests'
import {updateQuote} from '../requests'
import type {PriceUpdate} from '../requests'
import {useSheetRequest} from '../useSheetRequest'
import {PriceForm} from './PriceForm'
import {hasPrice, priceUpdateOf} from './priceValues'

interface PriceUpdateFormModalProps {
  quote: Quote
  visible: boolean
  onClose: () => void
  onUpdated: () => void
}

/** The sheet in which the pro gives a quote another price. */
export function PriceUpdateFormModal({quote, visible, onClose, onUpdated}: PriceUpdateFormModalProps) {
  const {id = '', requestId, categoryName, consumerId} = quote
  const {run, sheet} = useSheetRequest(onClose)
  const save = useSaveOnce()

  useEffect(() => PriceSection.preload(), [])
  useEffect(() => {
    if (!visible) return
    UniversalTracker.mpEventTrack('update the Quotation', {
      business_model: 'Lead',
      request_id: requestId,
      category_name: categoryName,
      consumer_id: consumerId,
    })
    // Once for each opening.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [visible])

  return (
    <SheetBottom {...sheet} visible={visible} hasTextInput
      label={<FormattedMessage {...chatScreenMessages.updateQuotePrice} />}>
      <PriceForm quote={quote} onSubmit={values => void run(() => save(priceUpdateOf(values, id)), () => {
        onClose()
        onUpdated()
      })} />
    </SheetBottom>
  )
}

/** The customer is told of each update: one whose reply got lost must not be told twice. */
function useSaveOnce() {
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
