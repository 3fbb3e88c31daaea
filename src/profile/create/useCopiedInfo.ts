import {useForm} from 'react-final-form'
import {useTurnsTrue} from '@/Component/hooks'
import {useAppSelector} from '@/core'
import {COPIED} from '../copied'
import type {ProfileFormValues} from '../formValues'
import {selectInitialValues} from '../selectors'

/** Takes another profile's basic information into the open form, as soon as it has been read. */
export function useCopiedInfo(): void {
  const form = useForm<ProfileFormValues>()
  const source = useAppSelector(selectInitialValues)
  const isCopied = useAppSelector(
    ({supplier}) => supplier.profile.profileDataCopied && !supplier.profile.copingProfileData,
  )
  useTurnsTrue(isCopied, () => form.batch(() => COPIED.forEach(field => form.change(field, source[field]))))
}
