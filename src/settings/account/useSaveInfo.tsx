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

/** Time for the code screen to slide away before the data is saved. */
const AFTER_VERIFICATION_MS = 500

const saved = <FormattedMessage id="profileSettingsScreen.updateSuccessMsg" defaultMessage="已成功更改個人檔案" />

/** Saves the pro's personal data. If the phone number is new or not verified yet, it has to be verified first. */
export function useSaveInfo() {
  const dispatch = useAppDispatch()
  const user = useAppSelector(getUser)
  const {updating: isSaving, updated: isSaved, error} = useAppSelector(state => state.profile)
  const isVerifying = useAppSelector(state => state.phone.phoneVerifing)
  const isVerified = useAppSelector(state => state.phone.phoneVerified)
  /** What to save once the phone number is verified. */
  const pending = useRef<PersonalInfo>(undefined)
  const lastSent = useRef<PersonalInfo>(undefined)
  const send = (info: PersonalInfo) => {
    lastSent.current = info
    dispatch(setupProfile(info))
  }

  useEffect(() => {
    // Fills the form with the latest data. All fields are saved together, so outdated ones would undo changes that were
    // made on another device, or saved without a reply.
    dispatch(revalidateToken())
    return () => void dispatch(clearProfileError())
  }, [dispatch])

  useChange(isVerifying, () => {
    const info = pending.current
    if (isVerifying || !isVerified || !info) return
    pending.current = undefined
    navigationService.closeIfShown('PhoneVerification')
    clock.after(AFTER_VERIFICATION_MS, () => send(info))
  })

  useChange(isSaving, () => {
    if (isSaving) return
    if (isSaved) {
      dispatch(triggerSnackbar(saved, null, true, false, dimensions.snackbarPosition))
      // The phone number was verified before the data was sent.
      dispatch(revalidateToken({...lastSent.current, phoneVerified: true}))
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
