/** What the lists of jobs and orders share with the screens about what they earned. Only those screens load it. */
export {CardSkeleton} from './CardSkeleton'
export {ComingDealPicture, NoDealPicture} from './pictures'
