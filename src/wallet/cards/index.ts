/** Saving a card, also for the checkout. Not in `../index.ts`, as few screens need it. */
export {useNewCard} from './useNewCard'
