import {getApps} from '@react-native-firebase/app'

/** Builds without the service's file have no app of ours there; other kits may have made theirs. */
export const hasFirebase = (): boolean => getApps().some(({name}) => name === '[DEFAULT]')
