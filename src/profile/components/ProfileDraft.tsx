import {useForm} from 'react-final-form'
import {useAppSelector, useFormDraft} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {FormDraft} from '@/leads'
import {changedFields} from '../changes'
import type {ProfileFormValues} from '../formValues'
import type {ProfileId, SupplierItem} from '../requests'
import {selectProfileDetail} from '../selectors'
import {useOpenText} from './openTexts'

/** An introduction is never emptied: the form holds none while its new one is too short. */
const changedTexts = (values: ProfileFormValues, start: ProfileFormValues) =>
  changedFields(values, start).filter(name => name !== 'description' || values.description)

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
  useFormDraft({form, id: useDraftId(id, part), endsWithForm: true, changedFields: changedTexts})
  return null
}

interface PriceDraftProps {
  id: ProfileId
  item?: SupplierItem
  /** Of the sheet, whose form is there until it has left. */
  isOpen: boolean
}

/** The same for one of its prices. A new one is over once there is another: it may have arrived just before the phone ended the app. */
export function PriceDraft({id, item, isOpen}: PriceDraftProps) {
  const form = useForm()
  useOpenText(() => isOpen && !!form.getState().dirty)
  const known = useAppSelector(state =>
    JSON.stringify(selectProfileDetail(state).supplierItems?.map(other => other.id) ?? []),
  )
  return <FormDraft id={useDraftId(id, `price-${item?.id ?? known}`)} endsWithForm />
}
