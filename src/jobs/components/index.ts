/** For the wallet's payout screens. Not exported by `@/jobs`, so that only those screens load them. */
export {CardSkeleton} from './CardSkeleton'
export {NoSearchResult} from './NoSearchResult'
export {ComingDealPicture, NoDealPicture} from './pictures'
