import {lazyScreen, slidesUp} from '@/core'
import type {RouteRecord} from '@/core'

/** A profile as customers see it. */
export const proPageRoutes: RouteRecord[] = [
  {
    name: 'ProfilePreview',
    component: lazyScreen(() => import('./ProfilePreviewScreen').then(m => m.ProfilePreviewScreen)),
    options: slidesUp,
  },
  {name: 'ProGallery', component: lazyScreen(() => import('./ProGalleryScreen').then(m => m.ProGalleryScreen))},
  {name: 'ReviewList', component: lazyScreen(() => import('./ReviewListScreen').then(m => m.ReviewListScreen))},
]
