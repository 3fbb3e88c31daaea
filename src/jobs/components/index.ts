/** Shared with the wallet's payout screens. Not exported by `@/jobs`, since the app loads that at startup. */
export {CardSkeleton} from './CardSkeleton'
export {NoSearchResult} from './NoSearchResult'
export {ComingDealPicture, NoDealPicture} from './pictures'
