import {useEffect} from 'react'
import {UniversalTracker} from '@/core'
import type {ScreenProps} from '@/core'
import {IDVerification} from './IDVerification'
import type {IDVerificationProps} from './IDVerification'

export function IDVerificationScreen({route}: ScreenProps<IDVerificationProps>) {
  useEffect(() => {
    UniversalTracker.mpTrackPageView({business_model: 'Generic', page_name: 'ID Verification'}, 'ID Verification')
  }, [])
  return <IDVerification {...route.params} />
}
