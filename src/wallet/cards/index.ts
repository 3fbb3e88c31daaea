/** Saving a card, also for the checkout. A separate entry, as few screens need it. */
export {useNewCard} from './useNewCard'
