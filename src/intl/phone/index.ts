/** Not exported by `@/intl`, so that only forms with a phone number load these fields. */
export {CountryCodePicker} from './CountryCodePicker'
export {IntlPhoneInput} from './IntlPhoneInput'
export type {PhoneNumber} from './phoneNumbers'
