import {useForm} from 'react-final-form'
import {useAppSelector, useFormDraft} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {FormDraft} from '@/leads'
import {changedFields} from '../changes'
import type {ProfileFormValues} from '../formValues'
import type {ProfileId, SupplierItem} from '../requests'
import {selectProfileDetail} from '../selectors'
import {useUnsavedText} from './unsavedText'

/** Leaves out an introduction that has become empty: the field is only cleared while the new text is too short. */
const changedTexts = (values: ProfileFormValues, start: ProfileFormValues) =>
  changedFields(values, start).filter(name => name !== 'description' || values.description)

interface ProfileDraftProps {
  id: ProfileId
  /** Identifies the form, since a profile has several. */
  part: string
}

/** Includes the language, so that text typed in one version is not filled in for another. */
function useDraftId(id: ProfileId, part: string) {
  const displayLocale = useAppSelector(getLocaleDisplay)
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId) || displayLocale
  return `profile-${id}-${localeId}-${part}`
}

/** Restores what was typed in the surrounding form if the phone killed the app meanwhile. */
export function ProfileDraft({id, part}: ProfileDraftProps) {
  const form = useForm<ProfileFormValues>()
  useFormDraft({form, id: useDraftId(id, part), endsWithForm: true, changedFields: changedTexts})
  return null
}

interface PriceDraftProps {
  id: ProfileId
  item?: SupplierItem
  /** Whether the sheet is open. Its form is also mounted while the sheet is closing. */
  isOpen: boolean
}

/**
 * Like `ProfileDraft`, but for a price item. The draft of a new item is dropped once the price list has changed, since
 * the item may have been saved.
 */
export function PriceDraft({id, item, isOpen}: PriceDraftProps) {
  const form = useForm()
  useUnsavedText(() => isOpen && !!form.getState().dirty)
  const existingIds = useAppSelector(state =>
    JSON.stringify(selectProfileDetail(state).supplierItems?.map(existing => existing.id) ?? []),
  )
  return <FormDraft id={useDraftId(id, `price-${item?.id ?? existingIds}`)} endsWithForm />
}
