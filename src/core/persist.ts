import type {Store} from 'redux'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import type {Action} from './actions/requestTypes'
import {sessionRestored} from './session/slice'
import type {AuthState, KeptSession} from './session/slice'
import {sessionToken} from './session/token'
import {BugReporter} from './tracking/BugReporter'

const SESSION_KEY = 'auth'

interface Persistor {
  isRestored(): boolean
  /** Fits `useSyncExternalStore`; returns the way to stop listening. */
  onRestored(listener: () => void): () => void
}

async function readSession(): Promise<KeptSession | undefined> {
  const text = await storage.get(SESSION_KEY)
  if (!text) {
    // A keychain outlives the app: after a new installation its token belongs to nobody here.
    if (!device.isBrowser) await sessionToken.remove()
    return undefined
  }
  const {user, isAuthenticated} = JSON.parse(text) as Partial<KeptSession>
  const nftoken = await sessionToken.read()
  // A backup takes the record to a new phone, but not what lay in the old one's keychain.
  return user?.userId && nftoken ? {user: {...user, nftoken}, isAuthenticated: isAuthenticated === true} : undefined
}

function writeSession({user, isAuthenticated}: KeptSession) {
  // The token lies in the keychain alone.
  const {nftoken: _token, ...account} = user
  return storage.set(SESSION_KEY, JSON.stringify({user: account, isAuthenticated}))
}

/** Brings back who was signed in, and from then on keeps it. Nothing else of the store outlives the app. */
export function keepSession(store: Store<{auth: AuthState}, Action>): Persistor {
  let isRestored = false
  const listeners = new Set<() => void>()
  let kept: KeptSession = store.getState().auth

  const save = () => {
    const {auth} = store.getState()
    if (auth.user === kept.user && auth.isAuthenticated === kept.isAuthenticated) return
    kept = auth
    writeSession(auth).catch(BugReporter.logError)
  }

  readSession()
    .then(session => {
      if (session) store.dispatch(sessionRestored(session))
      kept = store.getState().auth
    })
    .catch(BugReporter.logError)
    .finally(() => {
      isRestored = true
      store.subscribe(save)
      listeners.forEach(listener => listener())
    })

  return {
    isRestored: () => isRestored,
    onRestored(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}
