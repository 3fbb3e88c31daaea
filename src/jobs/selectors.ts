import type {RootState} from '@/core'

export const selectLocale = (state: RootState) => state.intl.locale
