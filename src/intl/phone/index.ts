/** An entry of its own: only forms that ask for a number load the rules of phone numbers. */
export {CountryCodePicker} from './CountryCodePicker'
export {IntlPhoneInput} from './IntlPhoneInput'
export type {PhoneNumber} from './phoneNumbers'
