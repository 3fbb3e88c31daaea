import {lazyPart} from '@/Component/layout/lazyPart'
import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The lead list, first screen of the home tabs. */
export const RequestListScreen = lazyScreen(() => import('./RequestListScreen').then(m => m.RequestListScreen))

/** One request on which the pro has quoted; the conversations' route table opens it as a sheet. */
export const RequestDetailScreen = lazyScreen(() => import('./RequestDetailScreen').then(m => m.RequestDetailScreen))

export const requestViewRoutes: RouteRecord[] = [
  {
    name: 'SupplierRequestView',
    component: lazyScreen(() => import('./RequestViewScreen').then(m => m.RequestViewScreen)),
    record: ['reqId'],
  },
]

/** The body of a request, which the quote view shows beside its chat. */
export const OldRequestDetail = lazyScreen(() =>
  import('./request-body/OldRequestDetail').then(m => m.OldRequestDetail),
)

/** The price fields for the forms of other features, in the fields of today's screens and of the older ones. */
export const PriceSection = lazyScreen(() => import('./quote/price/PriceSection').then(m => m.PriceSection))
export const PricePickerSection = lazyScreen(() =>
  import('./quote/price/picker/PriceSection').then(m => m.PriceSection),
)

/** Keeps what is typed into a form with a price, should the phone end the app. */
export const FormDraft = lazyPart(() =>
  // Where a browser has no line to fetch it, the form does without.
  import('./quote/FormDraft').then(
    m => m.FormDraft,
    () => () => null,
  ),
)

/** What the pro tells the customer about a price. */
export const DescriptionSection = lazyScreen(() =>
  import('./quote/sections/DescriptionSection').then(m => m.DescriptionSection),
)

/** Saved quotes. The settings' routes hold their place; nothing in the app opens them yet. */
export const quoteTemplateRoutes: RouteRecord[] = [
  {
    name: 'QuoteTemplateList',
    component: lazyScreen(() => import('./templates/QuoteTemplateListScreen').then(m => m.QuoteTemplateListScreen)),
  },
  {
    name: 'QuoteTemplateEdit',
    component: lazyScreen(() => import('./templates/QuoteTemplateEditScreen').then(m => m.QuoteTemplateEditScreen)),
  },
]
