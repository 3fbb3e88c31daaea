import {useForm} from 'react-final-form'
import type {FormApi} from 'final-form'
import {useAppSelector, useFormDraft} from '@/core'
import type {Draft} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {FormDraft} from '@/leads'
import {changedFields, isChanged} from '../changes'
import type {ProfileFormValues} from '../formValues'
import type {ProfileId, SupplierItem} from '../requests'
import {selectProfileDetail} from '../selectors'

interface TypedField {
  typed: unknown
  /** What the profile said then. */
  before: unknown
}

function changesIn(form: FormApi<ProfileFormValues>): Draft | undefined {
  const {values, initialValues = {}} = form.getState()
  // An introduction is never emptied: the form holds none while its new one is too short.
  const changed = changedFields(values, initialValues).filter(name => name !== 'description' || values.description)
  // What else was emptied stays empty.
  const fieldOf = (name: keyof ProfileFormValues): TypedField => ({typed: values[name] ?? null, before: initialValues[name] ?? null})
  return changed.length ? Object.fromEntries(changed.map(name => [name, fieldOf(name)])) : undefined
}

/** What the profile says anew since then, be it from another device, is not written over. */
function fillIn(form: FormApi<ProfileFormValues>, draft: Draft) {
  const {initialValues = {}} = form.getState()
  const fields = Object.entries(draft) as [keyof ProfileFormValues, TypedField][]
  form.batch(() => fields.forEach(([name, {typed, before}]) => {
    if (!isChanged(name, {[name]: before ?? undefined}, initialValues)) form.change(name, (typed ?? undefined) as never)
  }))
}

interface ProfileDraftProps {
  id: ProfileId
  /** Which of the profile's forms it is. */
  part: string
}

/** What is typed in one language is not filled in for another. */
function useDraftId(id: ProfileId, part: string) {
  const displayLocale = useAppSelector(getLocaleDisplay)
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId) || displayLocale
  return `profile-${id}-${localeId}-${part}`
}

/** Stands in a profile's form: what is typed there is back after a phone has ended the app. */
export function ProfileDraft({id, part}: ProfileDraftProps) {
  const form = useForm<ProfileFormValues>()
  useFormDraft({form, id: useDraftId(id, part), endsWithForm: true, changesIn, fillIn})
  return null
}

/**
 * The same for one of its prices, as long as that says what it said then. Without an item for a new one, as long as there is
 * no other new one: it may have arrived just before the phone ended the app.
 */
export function PriceDraft({id, item}: {id: ProfileId; item?: SupplierItem}) {
  const known = useAppSelector(state => JSON.stringify(selectProfileDetail(state).supplierItems?.map(other => other.id) ?? []))
  return <FormDraft id={useDraftId(id, `price-${item ? JSON.stringify(item) : known}`)} endsWithForm />
}
