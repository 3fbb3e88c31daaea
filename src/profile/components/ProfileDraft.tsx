import {useForm} from 'react-final-form'
import type {FormApi} from 'final-form'
import {useAppSelector, useFormDraft} from '@/core'
import type {Draft} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {changedFields} from '../changes'
import type {ProfileFormValues} from '../formValues'
import type {ProfileId} from '../requests'

function changesIn(form: FormApi<ProfileFormValues>): Draft | undefined {
  const {values, initialValues = {}} = form.getState()
  const changed = changedFields(values, initialValues)
  // What was emptied stays empty.
  return changed.length ? Object.fromEntries(changed.map(name => [name, values[name] ?? null])) : undefined
}

const fillIn = (form: FormApi<ProfileFormValues>, draft: Draft) =>
  form.batch(() => (Object.keys(draft) as (keyof ProfileFormValues)[]).forEach(name => form.change(name, (draft[name] ?? undefined) as never)))

interface ProfileDraftProps {
  id: ProfileId
  /** Which of the profile's forms it is. */
  part: string
}

/** Stands in a profile's form: what is typed there is back after a phone has ended the app. */
export function ProfileDraft({id, part}: ProfileDraftProps) {
  const form = useForm<ProfileFormValues>()
  const displayLocale = useAppSelector(getLocaleDisplay)
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId) || displayLocale
  useFormDraft({form, id: `profile-${id}-${localeId}-${part}`, endsWithForm: true, changesIn, fillIn})
  return null
}
