import {useForm} from 'react-final-form'
import {useOnTurnTrue} from '@/Component/hooks'
import {useAppSelector} from '@/core'
import {BASIC_INFO_FIELDS} from '../basicInfoFields'
import type {ProfileFormValues} from '../formValues'
import {selectInitialValues} from '../selectors'

/** Fills the open form with another profile's basic information once that has been fetched. */
export function useCopiedInfo(): void {
  const form = useForm<ProfileFormValues>()
  const source = useAppSelector(selectInitialValues)
  const isCopied = useAppSelector(
    ({supplier}) => supplier.profile.profileDataCopied && !supplier.profile.copingProfileData,
  )
  useOnTurnTrue(isCopied, () => form.batch(() => BASIC_INFO_FIELDS.forEach(field => form.change(field, source[field]))))
}
