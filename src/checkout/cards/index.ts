/** A card being entered and ways of paying by name, also for the screen of saved cards. An entry of its own: few screens need it. */
export {optionName, RenderOptionLabel} from './RenderOptionLabel'
export type {PaymentOption} from './RenderOptionLabel'
export {StripeCardField} from './StripeCardField'
