import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The account tab. */
export const settingsTabRoutes: RouteRecord[] = [
  {name: 'SettingsView', component: lazyScreen(() => import('./SettingsScreen').then(m => m.Settings))},
]

/** The screen sets its own title. Until then the header would show the name of the route. */
const ownTitle = {headerShown: true, title: ''}

/** The screens for deleting an account can also be used for customers. */
const asPro = {userType: 'S'}

/** The settings screens, which open above the home tabs. */
export const settingsRoutes: RouteRecord[] = [
  {
    name: 'UserSetting',
    component: lazyScreen(() => import('./account/UserSettingScreen').then(m => m.UserSettingScreen)),
    options: ownTitle,
  },
  {
    name: 'ProfileSettings',
    component: lazyScreen(() => import('./account/ProfileSettingsScreen').then(m => m.ProfileSettingsScreen)),
  },
  {
    name: 'ChangePassword',
    component: lazyScreen(() => import('./password/ChangePasswordScreen').then(m => m.ChangePasswordScreen)),
  },
  {
    name: 'SocialMediaManagement',
    component: lazyScreen(() =>
      import('./social/SocialMediaManagementScreen').then(m => m.SocialMediaManagementScreen),
    ),
  },
  {
    name: 'AccountManagement',
    component: lazyScreen(() => import('./deletion/AccountManagementScreen').then(m => m.AccountManagementScreen)),
    initialParams: asPro,
  },
  {
    name: 'DeleteAccountSelection',
    component: lazyScreen(() =>
      import('./deletion/DeleteAccountSelectionScreen').then(m => m.DeleteAccountSelectionScreen),
    ),
    initialParams: asPro,
  },
  {
    name: 'DeleteAccountReason',
    component: lazyScreen(() => import('./deletion/DeleteAccountReasonScreen').then(m => m.DeleteAccountReasonScreen)),
    initialParams: asPro,
  },
  {
    name: 'LocaleSelect',
    component: lazyScreen(() => import('./LocaleSelectScreen').then(m => m.LocaleSelectScreen)),
  },
  {
    name: 'NotificationSettings',
    component: lazyScreen(() => import('./NotificationSettingsScreen').then(m => m.NotificationSettings)),
    options: ownTitle,
  },
  {name: 'FaqPage', component: lazyScreen(() => import('./help/FaqPage').then(m => m.FaqPage)), options: ownTitle},
  {
    name: 'DevOption',
    component: lazyScreen(() => import('./help/DevOption').then(m => m.DevOption)),
    options: {headerShown: true},
  },
  {
    name: 'ReviewSummary',
    component: lazyScreen(() => import('./reviews/ReviewSummaryScreen').then(m => m.ReviewSummary)),
    options: ({route}) => ({headerShown: true, title: (route.params as {name?: string} | undefined)?.name ?? ''}),
  },
]
