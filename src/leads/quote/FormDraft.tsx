import {useForm} from 'react-final-form'
import {useFormDraft} from '@/core'
import type {Draft} from '@/core'
import {PRICE_FIELDS} from './price/usePriceRules'

const PRICE: readonly string[] = ['priceType', ...PRICE_FIELDS]
/** With these an untouched form starts. */
const FIRST_CHOICES: Draft = {priceType: 'FIXED', priceUnit: 'CLASS'}

/** Only what was typed: the rest of a template may be another by the time somebody goes on with it. */
function changedFields(values: Draft, start: Draft) {
  const textOf = (record: Draft, name: string) => JSON.stringify(record[name] ?? FIRST_CHOICES[name])
  const changed = Object.keys({...start, ...values}).filter(name => textOf(values, name) !== textOf(start, name))
  // An amount says nothing without its kind and unit.
  return changed.some(name => PRICE.includes(name)) ? [...new Set([...changed, ...PRICE])] : changed
}

interface FormDraftProps {
  /** Tells one request's quote, or one template, from the others. */
  id: string
  /** Sent, saved or given up: there is nothing to go back to. */
  isOver?: boolean
  /** Closing the form gives up what was typed. */
  endsWithForm?: boolean
}

/** Fills the form around with what was left half-written, and keeps what is typed from then on. */
export function FormDraft(props: FormDraftProps) {
  useFormDraft({...props, form: useForm(), changedFields})
  return null
}
