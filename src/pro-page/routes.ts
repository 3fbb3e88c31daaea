import {comingRoutes} from '@/core'
import type {RouteRecord} from '@/core'

/** A profile as customers see it. */
export const proPageRoutes: RouteRecord[] = comingRoutes('ProfilePreview', 'ProGallery', 'ReviewList')
