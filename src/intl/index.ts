/**
 * Region and language, the texts in them, and what the back end calls things: `districts/` and `taxonomy/` (services).
 * `occupation-picker/` and `phone/` are fields that need these.
 *
 * `messages/` holds the texts of each language by id. They win over the `defaultMessage` at a call, so a text is changed
 * there. One that is not in them has its English beside it (`OwnText`).
 */
export * from './actions'
export {areDistrictsCurrent, getCountry, getLocale, getLocaleDisplay, intlReducer} from './slice'
export {intlSaga} from './saga'
export {choiceOf} from './firstChoice'
export {localeHelper} from './webLocales'
export {loadMessages} from './messages'
export type {MessageId} from './messages'
export {ConnectedIntlProvider} from './ConnectedIntlProvider'
export {DistrictName, districtText} from './districts/DistrictName'
export {getDistrictById} from './districts/getDistrictById'
export * from './taxonomy/actions'
export {areServicesCurrent, categoryReducer} from './taxonomy/slice'
export {categorySaga} from './taxonomy/saga'
export type {Occupation, Subvertical} from './taxonomy/types'
export {withCountryCode} from './phone/phoneNumbers'
export type {DistrictRegion, DistrictReply, LocaleId} from './types'
export {intlRoutes, LanguageForm} from './routes'
