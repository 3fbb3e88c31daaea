/**
 * Region and language, the app's texts, and the names of districts (`districts/`) and services (`taxonomy/`).
 * `occupation-picker/` and `phone/` are form fields that use them.
 *
 * `slice` holds the chosen language. When it changes, `saga` stores it on the device and loads its texts, and
 * `ConnectedIntlProvider` passes them to the screens.
 *
 * `messages/` holds the texts of each language by id. They take precedence over the `defaultMessage` in the code, so
 * texts have to be changed there. Texts that are not in `messages/` have their English version in the code (`OwnText`).
 */
export * from './actions'
export {areDistrictsCurrent, getCountry, getLocale, getLocaleDisplay, intlReducer} from './slice'
export {intlSaga} from './saga'
export {choiceOfLocale} from './languageChoice'
export {localeHelper} from './webLocales'
export {loadMessages} from './messages'
export type {MessageId} from './messages'
export {ConnectedIntlProvider} from './ConnectedIntlProvider'
export {DistrictName, districtText} from './districts/DistrictName'
export * from './taxonomy/actions'
export {areServicesCurrent, categoryReducer} from './taxonomy/slice'
export {categorySaga} from './taxonomy/saga'
export type {Occupation, Subvertical} from './taxonomy/types'
export {withCountryCode} from './phone/phoneNumbers'
export type {DistrictRegion, DistrictReply, LocaleId} from './types'
export {intlRoutes, LanguageForm} from './routes'
