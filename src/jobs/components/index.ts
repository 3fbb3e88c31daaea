/** What the lists of jobs and orders share with the screens about what they earned. Only those screens load it. */
export {CardSkeleton} from './CardSkeleton'
export {NoSearchResult} from './NoSearchResult'
export {ComingDealPicture, NoDealPicture} from './pictures'
