import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The account tab. */
export const settingsTabRoutes: RouteRecord[] = [
  {name: 'SettingsView', component: lazyScreen(() => import('./SettingsScreen').then(m => m.Settings))},
]
