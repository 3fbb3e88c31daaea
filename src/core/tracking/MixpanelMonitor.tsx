import {useEffect, useRef} from 'react'
import {trackingPermission} from '@/platform/analytics'
import {useAppSelector} from '../hooks'
import {BugReporter} from './BugReporter'
import {UniversalTracker} from './UniversalTracker'

/** An iPhone asks once before an app may track; a refusal keeps Firebase off, in all later starts too. */
async function askToTrack() {
  const known = await trackingPermission.check()
  const answer = known === 'askable' ? await trackingPermission.ask() : known
  if (answer === 'refused' || answer === 'blocked') UniversalTracker.destoryFirebase()
}

/** Draws nothing. Starts Mixpanel and tells it who is signed in, once the person may be tracked. */
export function MixpanelMonitor() {
  const locale = useAppSelector(state => state.intl.localeDisplay)
  const userId = useAppSelector(state => state.auth.user.userId)
  const userType = useAppSelector(state => UniversalTracker.getUserType(state.auth.user.userType, state.auth.user))
  const ready = useRef<Promise<void>>(undefined)

  useEffect(() => {
    const started = UniversalTracker.initializeMixpanel(locale)
    ready.current ??= Promise.all([started, askToTrack()]).then(() => {})
    // Without an answer nobody is identified.
    ready.current.catch(BugReporter.logMessage)
  }, [locale])

  useEffect(() => {
    let isLatest = true
    if (userId) {
      ready.current
        ?.then(() => {
          if (isLatest) UniversalTracker.identifyMixpanel(userId, userType)
        })
        .catch(BugReporter.logMessage)
    }
    return () => {
      isLatest = false
    }
    // The type comes with the id; a later change of it alone identifies nobody anew.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [userId])

  return null
}
