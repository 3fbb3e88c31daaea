import {useEffect} from 'react'
import {FormattedMessage} from 'react-intl'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {UniversalTracker} from '@/core'
import {priceOf, PriceSection} from '@/leads'
import type {PriceFields, PriceValues} from '@/leads'
import {chatScreenMessages} from '../../conversation/texts'
import type {Quote} from '../../requests'
import {useSheetRequest} from '../useSheetRequest'
import {PriceForm} from './PriceForm'
import {useSavePrice} from './useSavePrice'

interface PriceUpdateFormModalProps {
  quote: Quote
  visible: boolean
  onClose: () => void
  /** Gets the new price. */
  onUpdated: (price: PriceFields) => void
}

/** The sheet in which the pro changes the price of a quote. */
export function PriceUpdateFormModal({quote, visible, onClose, onUpdated}: PriceUpdateFormModalProps) {
  const {id = '', requestId, categoryName, consumerId} = quote
  const {run, sheet} = useSheetRequest(onClose)
  const save = useSavePrice()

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

  const submit = (values: PriceValues) => {
    const price = priceOf(values)
    void run(
      () => save({...price, quoteId: id}),
      () => {
        onClose()
        onUpdated(price)
      },
    )
  }
  return (
    <SheetBottom
      {...sheet}
      visible={visible}
      hasTextInput
      label={<FormattedMessage {...chatScreenMessages.updateQuotePrice} />}
    >
      <PriceForm quote={quote} onSubmit={submit} />
    </SheetBottom>
  )
}
