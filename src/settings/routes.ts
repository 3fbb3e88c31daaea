import {comingRoutes, lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The account tab. */
export const settingsTabRoutes: RouteRecord[] = [
  {name: 'SettingsView', component: lazyScreen(() => import('./SettingsScreen').then(m => m.Settings))},
]

/** The account's screens above the home tabs. */
export const settingsRoutes: RouteRecord[] = [
  {
    name: 'LocaleSelect',
    component: lazyScreen(() => import('./LocaleSelectScreen').then(m => m.LocaleSelectScreen)),
  },
  {
    name: 'NotificationSettings',
    component: lazyScreen(() => import('./NotificationSettingsScreen').then(m => m.NotificationSettings)),
    // The screen names itself; until it is there its route's name would show.
    options: {headerShown: true, title: ''},
  },
  ...comingRoutes(
    'UserSetting',
    'DevOption',
    'ChangePassword',
    'ReviewSummary',
    'ProfileSettings',
    'SocialMediaManagement',
    'FaqPage',
  ),
  // Customers delete their accounts on the same screens.
  ...comingRoutes('AccountManagement', 'DeleteAccountSelection', 'DeleteAccountReason')
    .map(route => ({...route, initialParams: {userType: 'S'}})),
]
