/** Saving a card, also for the checkout. An entry of its own: few screens need it. */
export {useNewCard} from './useNewCard'
