import {shallowEqual} from 'react-redux'
import {useAppSelector} from '@/core'
import type {SupplierProfile} from '../requests'
import {selectProfileDetail} from '../selectors'

/** Selects fields of the profile being edited. Changes to other fields cause no re-render. */
export const useOpenProfile = <Field extends keyof SupplierProfile>(
  ...fields: Field[]
): Partial<Pick<SupplierProfile, Field>> =>
  useAppSelector(state => {
    const profile = selectProfileDetail(state)
    return Object.fromEntries(fields.map(field => [field, profile[field]])) as Partial<Pick<SupplierProfile, Field>>
  }, shallowEqual)
