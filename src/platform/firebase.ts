import {getApps} from '@react-native-firebase/app'

/** A build without Firebase's configuration file has no default app; other SDKs may have created their own. */
export const hasFirebase = (): boolean => getApps().some(({name}) => name === '[DEFAULT]')
