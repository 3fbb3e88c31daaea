import {lazyScreen, noSwipeBack, slidesUp} from '@/core'
import type {RouteRecord} from '@/core'
import type {IDVerificationProps} from './identity/IDVerification'

/** Creating a profile, and cropping the picture of a profile or of the pro. */
export const profileRoutes: RouteRecord[] = [
  {
    name: 'UserAvatarCropper',
    component: lazyScreen(() => import('./avatar/UserAvatarCropperScreen').then(m => m.UserAvatarCropperScreen)),
    // Transparent, so that the screen below shows through. A swipe must not close it: fingers move the picture.
    options: {...slidesUp, ...noSwipeBack, presentation: 'transparentModal'},
  },
  {
    name: 'CreateProfileInstruction',
    component: lazyScreen(() =>
      import('./create/CreateProfileInstructionScreen').then(m => m.CreateProfileInstructionScreen),
    ),
    options: noSwipeBack,
  },
  {
    name: 'CreateSupplierProfile',
    component: lazyScreen(() =>
      import('./create/CreateSupplierProfileScreen').then(m => m.CreateSupplierProfileScreen),
    ),
    options: {...slidesUp, ...noSwipeBack},
  },
]

/** The pro's profiles, their editing and the proof of identity. */
export const profileHeaderRoutes: RouteRecord[] = [
  {name: 'ProfileList', component: lazyScreen(() => import('./list/ProfileListScreen').then(m => m.ProfileListScreen))},
  {
    name: 'MigrateProfile',
    component: lazyScreen(() => import('./migrate/MigrateProfileScreen').then(m => m.MigrateProfileScreen)),
  },
  {
    name: 'ProfileEditLicense',
    component: lazyScreen(() => import('./licences/ProfileEditLicenseScreen').then(m => m.ProfileEditLicenseScreen)),
  },
  {
    name: 'ProfileEditMedia',
    component: lazyScreen(() => import('./media/ProfileEditMediaScreen').then(m => m.ProfileEditMediaScreen)),
    record: ['profileId'],
    keepWhileInUse: true,
  },
  {
    name: 'ProfileVerifyID',
    component: lazyScreen(() => import('./identity/IDVerificationScreen').then(m => m.IDVerificationScreen)),
    options: ({route: {params}}) =>
      (params as IDVerificationProps | undefined)?.pageFrom === 'profile' ? slidesUp : {},
  },
  {name: 'ProfileEdit', component: lazyScreen(() => import('./edit/ProfileEditScreen').then(m => m.ProfileEditScreen))},
  {
    name: 'ProfileEditBasicInfo',
    component: lazyScreen(() => import('./edit/ProfileEditBasicInfoScreen').then(m => m.ProfileEditBasicInfoScreen)),
  },
  {
    name: 'ProfileEditTravelType',
    component: lazyScreen(() => import('./edit/ProfileEditTravelTypeScreen').then(m => m.ProfileEditTravelTypeScreen)),
  },
  // Nothing in the app opens these three yet.
  {
    name: 'ProfileEditDescription',
    component: lazyScreen(() =>
      import('./edit/pages/ProfileEditDescriptionScreen').then(m => m.ProfileEditDescriptionScreen),
    ),
  },
  {
    name: 'ProfileEditCategory',
    component: lazyScreen(() =>
      import('./edit/pages/ProfileEditCategoryScreen').then(m => m.ProfileEditCategoryScreen),
    ),
  },
  {
    name: 'ProfileEditPriceList',
    component: lazyScreen(() =>
      import('./edit/pages/ProfileEditPriceListScreen').then(m => m.ProfileEditPriceListScreen),
    ),
  },
]
