import {lazyPart} from '@/Component/layout/lazyPart'
import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** The lead list, first screen of the home tabs. */
export const RequestListScreen = lazyScreen(() => import('./RequestListScreen').then(m => m.RequestListScreen))

/** A request that the pro has quoted on. The chat feature's routes register it, as a screen that slides up. */
export const RequestDetailScreen = lazyScreen(() => import('./RequestDetailScreen').then(m => m.RequestDetailScreen))

export const requestViewRoutes: RouteRecord[] = [
  {
    name: 'SupplierRequestView',
    component: lazyScreen(() => import('./RequestViewScreen').then(m => m.RequestViewScreen)),
    record: ['reqId'],
  },
]

/** The details of a request, which the quote view shows next to its chat. */
export const OldRequestDetail = lazyScreen(() =>
  import('./request-body/OldRequestDetail').then(m => m.OldRequestDetail),
)

/** Price fields for the forms of other features, in the current design (`PriceSection`) and in the older one. */
export const PriceSection = lazyScreen(() => import('./quote/price/PriceSection').then(m => m.PriceSection))
export const PricePickerSection = lazyScreen(() =>
  import('./quote/price/picker/PriceSection').then(m => m.PriceSection),
)

const NoDraft = () => null

/** Stores what is typed into the form around it as a draft, and restores it when the form opens again. */
export const FormDraft = lazyPart(() =>
  // A browser that is offline can't load this code: the form then works without drafts.
  import('./quote/FormDraft').then(
    m => m.FormDraft,
    () => NoDraft,
  ),
)

/** The field in which the pro explains a price to the customer. */
export const DescriptionSection = lazyScreen(() =>
  import('./quote/sections/DescriptionSection').then(m => m.DescriptionSection),
)

/**
 * Quotes saved for reuse. Nothing in the app opens their list yet; `phone.screen('QuoteTemplateList')` in the browser's
 * console does.
 */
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
