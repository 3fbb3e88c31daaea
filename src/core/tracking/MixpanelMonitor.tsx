import {useEffect, useRef} from 'react'
import {trackingPermission} from '@/platform/analytics'
import {useAppSelector} from '../hooks'
import {BugReporter} from './BugReporter'
import {UniversalTracker} from './UniversalTracker'

/** Asks for permission to track, which an iPhone allows only once. After a refusal, every launch turns Firebase off. */
async function askToTrack() {
  const current = await trackingPermission.check()
  const answer = current === 'askable' ? await trackingPermission.request() : current
  if (answer === 'refused' || answer === 'blocked') UniversalTracker.destoryFirebase()
}

/** Renders nothing. Starts Mixpanel and, once the pro has answered the question about tracking, identifies the user. */
export function MixpanelMonitor() {
  const locale = useAppSelector(state => state.intl.localeDisplay)
  const userId = useAppSelector(state => state.auth.user.userId)
  const userType = useAppSelector(state => UniversalTracker.getUserType(state.auth.user.userType, state.auth.user))
  const ready = useRef<Promise<void>>(undefined)

  useEffect(() => {
    const started = UniversalTracker.initializeMixpanel(locale)
    ready.current ??= Promise.all([started, askToTrack()]).then(() => {})
    // If this fails, no user is identified.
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
    // `userType` arrives together with the id. A later change of the type alone does not identify the user again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [userId])

  return null
}
