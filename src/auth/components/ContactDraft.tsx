import type {FormApi} from 'final-form'
import {useForm} from 'react-final-form'
import {useFormDraft} from '@/core'
import type {Draft} from '@/core'

/** Never a password or a code. A number goes with its prefix. */
const FIELDS = [['fullname'], ['name'], ['email'], ['phone', 'countryCode']] as const

interface TypedField {
  typed: unknown[]
  /** What the account said then. */
  before: unknown
}

const valueIn = (record: Draft, name: string) => record[name] ?? ''

function changesIn(form: FormApi): Draft | undefined {
  const {values, initialValues = {}} = form.getState()
  const changed = FIELDS.filter(names => names.some(name => valueIn(values, name) !== valueIn(initialValues, name)))
  const fieldOf = (names: (typeof FIELDS)[number]): TypedField =>
    ({typed: names.map(name => valueIn(values, name)), before: valueIn(initialValues, names[0])})
  return changed.length ? Object.fromEntries(changed.map(names => [names[0], fieldOf(names)])) : undefined
}

/** What the account says anew since then is not written over. */
function fillIn(form: FormApi, draft: Draft) {
  const {initialValues = {}} = form.getState()
  form.batch(() => FIELDS.forEach(names => {
    const field = draft[names[0]] as TypedField | undefined
    if (field?.before !== valueIn(initialValues, names[0])) return
    names.forEach((name, at) => form.change(name, field.typed[at] || undefined))
  }))
}

/** Stands in a form that waits for an SMS: a phone may end the app while its owner looks the code up in another. */
export function ContactDraft({id}: {id: string}) {
  useFormDraft({form: useForm(), id, endsWithForm: true, changesIn, fillIn})
  return null
}
