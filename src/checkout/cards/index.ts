/** The card input and payment method labels, also for the wallet. Not in `../index.ts`, as few screens need them. */
export {optionName, RenderOptionLabel} from './RenderOptionLabel'
export type {PaymentOption} from './RenderOptionLabel'
export {StripeCardField} from './StripeCardField'
