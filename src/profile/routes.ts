import {comingRoutes} from '@/core'
import type {RouteRecord} from '@/core'

/** Creating a profile, and cropping its picture. */
export const profileRoutes: RouteRecord[] = comingRoutes(
  'UserAvatarCropper',
  'CreateProfileInstruction',
  'CreateSupplierProfile',
)

/** The pro's profiles, their editing and the proof of identity. */
export const profileHeaderRoutes: RouteRecord[] = comingRoutes(
  'ProfileList',
  'ProfileVerifyID',
  'MigrateProfile',
  'ProfileEdit',
  'ProfileEditBasicInfo',
  'ProfileEditDescription',
  'ProfileEditCategory',
  'ProfileEditTravelType',
  'ProfileEditLicense',
  'ProfileEditMedia',
  'ProfileEditPriceList',
)
