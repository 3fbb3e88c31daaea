/** What the lists of jobs and orders share with the screens about what they earned. Only those screens load it. */
export {CardContactButton} from './CardContactButton'
export {CardSkeleton} from './CardSkeleton'
export {EmptyState} from './EmptyState'
export {FloatingButton} from './FloatingButton'
export {NoOrder} from './NoOrder'
export {NoSearchResult} from './NoSearchResult'
export {OrderCard} from './OrderCard'
export {RedeemView} from './RedeemView'
