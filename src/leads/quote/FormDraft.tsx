import {useForm} from 'react-final-form'
import {useFormDraft} from '@/core'
import type {Draft} from '@/core'
import {PRICE_FIELDS} from './price/usePriceRules'

const PRICE: readonly string[] = ['priceType', ...PRICE_FIELDS]
/** What an untouched form selects by itself, which does not count as a change. A new field's default belongs here. */
const DEFAULTS: Draft = {priceType: 'FIXED', priceUnit: 'CLASS'}

/** Only changed fields are stored: the others may have new values when the draft is restored. */
function changedFields(values: Draft, start: Draft) {
  const textOf = (record: Draft, name: string) => JSON.stringify(record[name] ?? DEFAULTS[name])
  const changed = Object.keys({...start, ...values}).filter(name => textOf(values, name) !== textOf(start, name))
  // An amount means nothing without its price type and unit.
  return changed.some(name => PRICE.includes(name)) ? [...new Set([...changed, ...PRICE])] : changed
}

interface FormDraftProps {
  /** Identifies the request or the template that the draft belongs to. */
  id: string
  /** The form was sent, saved or discarded: its draft is deleted. */
  isOver?: boolean
  /** Closing the form deletes the draft. */
  endsWithForm?: boolean
}

/** Restores the draft of the form around it, then keeps saving what is typed. */
export function FormDraft(props: FormDraftProps) {
  useFormDraft({...props, form: useForm(), changedFields})
  return null
}
