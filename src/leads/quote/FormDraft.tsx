import type {FormApi} from 'final-form'
import {useForm} from 'react-final-form'
import {useFormDraft} from '@/core'
import type {Draft} from '@/core'
import {PRICE_FIELDS} from './price/usePriceRules'
import {QUOTE_FIELDS} from './quoteValues'

const PRICE: readonly string[] = ['priceType', ...PRICE_FIELDS]
/** Of quotes, their templates, and the prices of a profile. */
const FIELDS: readonly string[] = [...QUOTE_FIELDS, 'name', 'categories', 'subject', 'description']
/** With these an untouched form starts. */
const FIRST_CHOICES: Draft = {priceType: 'FIXED', priceUnit: 'CLASS'}

/** An amount says nothing without its kind and unit. */
const withWholePrice = (names: readonly string[]) =>
  names.some(name => PRICE.includes(name)) ? [...new Set([...names, ...PRICE])] : names

/** Only what was typed: the rest of a template may be another by the time somebody goes on with it. */
function changedFields(values: Draft, start: Draft) {
  const textOf = (record: Draft, name: string) => JSON.stringify(record[name] ?? FIRST_CHOICES[name])
  return withWholePrice(FIELDS.filter(name => textOf(values, name) !== textOf(start, name)))
}

export function isTouched(form: FormApi) {
  const {values, initialValues = {}} = form.getState()
  return changedFields(values, initialValues).length > 0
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
