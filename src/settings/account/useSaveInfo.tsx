import {useEffect, useRef} from 'react'
import {FormattedMessage} from 'react-intl'
import {clearProfileError, setupProfile, useChange, verifyPhone} from '@/auth'
import type {PhoneVerificationParams} from '@/auth'
import {dimensions} from '@/Component/tokens'
import {
  getUser,
  navigationService,
  revalidateToken,
  triggerError,
  triggerSnackbar,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {PhoneNumber} from '@/intl/phone'
import {clock} from '@/platform/clock'

export interface PersonalInfo extends PhoneNumber {
  fullname: string
  /** The nickname. */
  name: string
  email: string
}

/** The code screen has slid away by then. */
const AFTER_VERIFICATION_MS = 500

const saved = <FormattedMessage id="profileSettingsScreen.updateSuccessMsg" defaultMessage="已成功更改個人檔案" />

/** Saves a person's own data. A number that is not proven yet has to be, before anything is saved. */
export function useSaveInfo() {
  const dispatch = useAppDispatch()
  const user = useAppSelector(getUser)
  const {updating: isSaving, updated: isSaved, error} = useAppSelector(state => state.profile)
  const isVerifying = useAppSelector(state => state.phone.phoneVerifing)
  const isVerified = useAppSelector(state => state.phone.phoneVerified)
  /** Waits for the number to be proven. */
  const pending = useRef<PersonalInfo>(undefined)
  const sent = useRef<PersonalInfo>(undefined)
  const send = (info: PersonalInfo) => {
    sent.current = info
    dispatch(setupProfile(info))
  }

  useEffect(() => {
    // All fields are saved together: one that was changed elsewhere, or by a save without an answer, is not to go back.
    dispatch(revalidateToken())
    return () => void dispatch(clearProfileError())
  }, [dispatch])

  useChange(isVerifying, () => {
    const info = pending.current
    if (isVerifying || !isVerified || !info) return
    pending.current = undefined
    navigationService.leave('PhoneVerification')
    clock.after(AFTER_VERIFICATION_MS, () => send(info))
  })

  useChange(isSaving, () => {
    if (isSaving) return
    if (isSaved) {
      dispatch(triggerSnackbar(saved, null, true, false, dimensions.snackbarPosition))
      // Nothing is sent before the number is proven.
      dispatch(revalidateToken({...sent.current, phoneVerified: true}))
    } else if (error.errorMessage) {
      dispatch(triggerError(error))
    }
  })

  const save = (typed: PersonalInfo) => {
    const {countryCode, phone} = typed
    const info = {...typed, fullname: typed.fullname.trim(), name: typed.name.trim()}
    if (user.phoneVerified && phone === user.phone && countryCode === user.countryCode) {
      send(info)
      return
    }
    const params: PhoneVerificationParams = {
      countryCode,
      phone,
      validType: 'validSMS',
      onSubmit(vcode) {
        pending.current = info
        dispatch(verifyPhone(countryCode, phone, vcode))
      },
    }
    navigationService.navigate({routeName: 'PhoneVerification', params})
  }
  return {isSaving, save}
}
