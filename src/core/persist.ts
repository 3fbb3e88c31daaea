import type {Store} from 'redux'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import type {Action} from './actions/requestTypes'
import {sessionRestored} from './session/slice'
import type {AuthState, StoredSession} from './session/slice'
import {sessionToken} from './session/token'
import {BugReporter} from './tracking/BugReporter'

const SESSION_KEY = 'auth'

interface Persistor {
  isRestored(): boolean
  /** Subscribes a listener, as `useSyncExternalStore` expects, and returns the function that unsubscribes it. */
  onRestored(listener: () => void): () => void
}

async function readSession(): Promise<StoredSession | undefined> {
  const text = await storage.get(SESSION_KEY)
  if (!text) {
    // An iPhone's keychain survives uninstalling the app: a token without a user is from an earlier installation.
    if (!device.isBrowser) await sessionToken.remove()
    return undefined
  }
  const {user, isAuthenticated} = JSON.parse(text) as Partial<StoredSession>
  const nftoken = await sessionToken.read()
  // A backup restores this record on a new phone, but not the token, which stays in the old phone's keychain.
  return user?.userId && nftoken ? {user: {...user, nftoken}, isAuthenticated: isAuthenticated === true} : undefined
}

function writeSession({user, isAuthenticated}: StoredSession) {
  // The token is stored only in the keychain.
  const {nftoken: _token, ...account} = user
  return storage.set(SESSION_KEY, JSON.stringify({user: account, isAuthenticated}))
}

/** Restores the signed-in user from the device and from then on saves every change. No other slice is persisted. */
export function persistSession(store: Store<{auth: AuthState}, Action>): Persistor {
  let isRestored = false
  const listeners = new Set<() => void>()
  let saved: StoredSession = store.getState().auth

  const save = () => {
    const {auth} = store.getState()
    if (auth.user === saved.user && auth.isAuthenticated === saved.isAuthenticated) return
    saved = auth
    writeSession(auth).catch(BugReporter.logError)
  }

  readSession()
    .then(session => {
      if (session) store.dispatch(sessionRestored(session))
      saved = store.getState().auth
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
