import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

export const intlRoutes: RouteRecord[] = [
  {
    name: 'LanguageSelect',
    component: lazyScreen(() => import('./LanguageSelectScreen').then(m => m.LanguageSelectScreen)),
  },
  {
    name: 'FirstOccupationScreen',
    component: lazyScreen(() => import('./FirstOccupationScreen').then(m => m.FirstOccupationScreen)),
  },
]

/** Also used on the language screen of the account settings. */
export const LanguageForm = lazyScreen(() => import('./LanguageForm').then(m => m.LanguageForm))
