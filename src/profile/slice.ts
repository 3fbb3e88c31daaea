import {replaceEqualDeep} from '@tanstack/react-query'
import {
  CHANGE_PROFILE_LANGUAGE,
  CLEAR_PROFILE_FORM,
  CLEAR_SETUP,
  COMPLETE_SECTION,
  COPY_DATA_FROM_PROFILE,
  CREATE_LICENSE,
  CREATE_PRICE_ITEM,
  DELETE_LICENSE,
  DELETE_PRICE_ITEM,
  DELETE_PROFILE,
  DISABLE_PROFILE,
  ENABLE_PROFILE,
  FETCH_CONTRACT_PROFILES,
  FETCH_PROFILE,
  FETCH_PROFILES,
  FETHC_PROFILE_LISTING_CATEGORIES,
  MIGRATE_PROFILE,
  SIGNOUT,
  SUBMIT_PROFILE,
  TRANSLATE_PROFILE,
  UPDATE_LICENSE,
  UPDATE_LICENSE_SEQUENCE,
  UPDATE_PRICE_ITEM,
  UPDATE_PROFILE,
  UPDATE_PROFILE_MEDIA,
} from '@/core'
import type {Action, RequestTypes} from '@/core'
import {MERGE_PROFILE_CHANGES, OPEN_PROFILE_FORM, OPEN_PROFILE_LIST} from './actions'
import {legacyOperations} from './legacy/fields'
import type {ProfileId, SupplierProfile} from './requests'
import {initialState, noForm, noList} from './state'
import type {ProfileChanges, SupplierProfileState} from './state'

/** Names of the boolean fields. */
type Flag = {
  [Field in keyof SupplierProfileState]-?: boolean extends SupplierProfileState[Field] ? Field : never
}[keyof SupplierProfileState]
type ErrorField = Extract<keyof SupplierProfileState, 'error' | `${string}Error`>

/** The flags of a request: `busy` is true while it runs, and `done` once it has succeeded. */
interface Operation {
  types: RequestTypes
  busy: Flag
  done?: Flag
  error?: ErrorField
  resetOnRequest?: ProfileChanges
}

const operations: Operation[] = [
  {types: FETCH_PROFILES, busy: 'isFetchingProfiles', error: 'error'},
  {
    types: FETCH_CONTRACT_PROFILES,
    busy: 'isFetchingProfiles',
    done: 'contractProfilesFetched',
    error: 'contractProfilesError',
  },
  {types: FETCH_PROFILE, busy: 'fetchingProfile', done: 'profileFetched'},
  {types: UPDATE_PROFILE, busy: 'updatingProfile', done: 'updatedProfile'},
  {types: SUBMIT_PROFILE, busy: 'submittingProfile', done: 'profileSubmitted', error: 'submitProfileError'},
  {types: ENABLE_PROFILE, busy: 'updatingProfileStatus', done: 'profileStatusUpdated'},
  {types: DISABLE_PROFILE, busy: 'updatingProfileStatus', done: 'profileStatusUpdated'},
  {types: DELETE_PROFILE, busy: 'deletingProfile', done: 'profileDeleted', resetOnRequest: {deletedProfileName: ''}},
  {types: CREATE_LICENSE, busy: 'updatingLicense', done: 'updatedLicense', error: 'updateLicenseError'},
  {types: UPDATE_LICENSE, busy: 'updatingLicense', done: 'updatedLicense', error: 'updateLicenseError'},
  {types: DELETE_LICENSE, busy: 'deletingLicense', done: 'deletedLicense'},
  {types: UPDATE_LICENSE_SEQUENCE, busy: 'updatingLicenseSequence', done: 'updatedLicenseSequence'},
  {types: CREATE_PRICE_ITEM, busy: 'updatingPriceItem', done: 'updatedPriceItem', error: 'updatePriceItemError'},
  {types: UPDATE_PRICE_ITEM, busy: 'updatingPriceItem', done: 'updatedPriceItem', error: 'updatePriceItemError'},
  {types: DELETE_PRICE_ITEM, busy: 'deletingPriceItem', done: 'deletedPriceItem', error: 'updatePriceItemError'},
  {
    types: UPDATE_PROFILE_MEDIA,
    busy: 'updatingProfileMedia',
    done: 'profileMediaUpdated',
    error: 'updateProfileMediaError',
  },
  {types: TRANSLATE_PROFILE, busy: 'translatingProfile', done: 'profileTranslated'},
  {types: COPY_DATA_FROM_PROFILE, busy: 'copingProfileData', done: 'profileDataCopied'},
  {types: MIGRATE_PROFILE, busy: 'migratingProfile', done: 'profileMigrated'},
  ...legacyOperations,
]

/** The operation of each REQUEST, SUCCESS and FAILURE action. */
const operationOf = new Map(
  operations.flatMap(operation => Object.values(operation.types).map(type => [type as string, operation] as const)),
)

/** What changes as soon as a request is sent, before its reply. */
function changesOnRequest(
  {type, params, payload, section, data}: Action,
  {savingMediaOf}: SupplierProfileState,
): ProfileChanges {
  const {localeId = ''} = (params ?? {}) as {localeId?: string}
  switch (type) {
    case FETCH_PROFILES.REQUEST:
      return {profilesLocaleId: localeId}
    case FETCH_PROFILE.REQUEST:
      return {profileLocaleId: localeId}
    case UPDATE_PROFILE.REQUEST:
      return {selectedSection: (payload as {section?: string} | undefined)?.section}
    case UPDATE_LICENSE_SEQUENCE.REQUEST:
      return {selectedSection: section as string | undefined}
    case UPDATE_PROFILE_MEDIA.REQUEST:
      return {savingMediaOf: [...savingMediaOf, (data as {profileId: ProfileId}).profileId]}
    default:
      return {}
  }
}

/**
 * Merges `profileInList` into the list. Unchanged profiles keep their objects ("structural sharing"), so that only the
 * changed ones re-render.
 */
function withSharedObjects(
  {profiles, profileInList, profileDetail, ...rest}: ProfileChanges,
  state: SupplierProfileState,
): ProfileChanges {
  const previous = new Map(state.profiles.map(profile => [profile.id, profile]))
  const merged = (profile: SupplierProfile) =>
    profile.id === profileInList?.id ? {...profile, ...profileInList} : profile
  const list = profiles ?? (profileInList && state.profiles)
  return {
    ...(profiles && {isListOutdated: false}),
    ...rest,
    ...(list && {profiles: list.map(profile => replaceEqualDeep(previous.get(profile.id), merged(profile)))}),
    ...(profileDetail && {profileDetail: replaceEqualDeep(state.profileDetail, profileDetail)}),
  }
}

/** If the list can't be loaded in another language, it goes back to the language of the profiles that it shows. */
const languageOfList = ({type}: Action, {profiles, loadedLocaleId}: SupplierProfileState): ProfileChanges =>
  type === FETCH_PROFILES.FAILURE && profiles.length ? {profilesLocaleId: loadedLocaleId} : {}

/** Applies the result of a request. If its form has closed meanwhile, only the list is updated, not the next form. */
function withChanges(
  state: SupplierProfileState,
  operation: Operation | undefined,
  action: Action,
): SupplierProfileState {
  const {types, busy, done, error} = operation ?? {}
  const changes = withSharedObjects((action.changes ?? {}) as ProfileChanges, state)
  const {profiles = state.profiles, isListOutdated = state.isListOutdated} = changes
  const isListOperation = busy !== undefined && !(busy in noForm)
  // Closing a form resets its flags, so a result that no flag is waiting for belongs to a closed form.
  const isAwaited = isListOperation || (busy !== undefined && state[busy])
  const isOfOpenProfile = changes.profileDetail !== undefined && changes.profileDetail.id === state.profileDetail.id
  if (!isAwaited && !isOfOpenProfile) return {...state, profiles, isListOutdated}

  const isSuccess = action.type !== types?.FAILURE
  // Copied information is added to the open form without resetting it.
  const formStart = action.type === COPY_DATA_FROM_PROFILE.SUCCESS ? undefined : changes.initialValues
  return {
    ...state,
    ...(busy && {[busy]: false}),
    ...(isSuccess ? done && {[done]: true} : error && {[error]: action.error}),
    ...changes,
    ...languageOfList(action, state),
    ...(types === UPDATE_PROFILE_MEDIA && {savingMediaOf: state.savingMediaOf.filter(id => id !== action.profileId)}),
    ...(formStart && {formStart}),
  }
}

/** A screen may close after the next one has opened, and must not clear that one's data. */
const isOwner = ({owner}: Action, current: number | undefined) => owner === undefined || owner === current

export function supplierProfileReducer(
  state: SupplierProfileState = initialState,
  action: Action,
): SupplierProfileState {
  switch (action.type) {
    case OPEN_PROFILE_FORM:
      return {...state, ...noForm, formStart: {}, formOwner: action.owner as number}
    case OPEN_PROFILE_LIST:
      // The screen requests its list after it has slid in. Until then it must not say that there are no profiles.
      return {...state, listOwner: action.owner as number, isFetchingProfiles: true}
    case CLEAR_PROFILE_FORM:
      return isOwner(action, state.formOwner) ? {...state, ...noForm, formStart: {}} : state
    case CLEAR_SETUP:
      // The state of a form stays, since one may be open below the list. Saves of photos continue in the background.
      return isOwner(action, state.listOwner)
        ? {...state, ...noList, listOwner: undefined, savingMediaOf: state.savingMediaOf}
        : state
    case SIGNOUT.REQUEST:
      return initialState
    case CHANGE_PROFILE_LANGUAGE.SUCCESS:
    case MERGE_PROFILE_CHANGES:
      return withChanges(state, undefined, action)
    case COMPLETE_SECTION:
      return {...state, completed: {...state.completed, [String(action.section)]: true}}
    case FETHC_PROFILE_LISTING_CATEGORIES.SUCCESS:
      return {...state, ...(action.changes as ProfileChanges)}
  }
  const operation = operationOf.get(action.type)
  if (!operation) return state
  const {types, busy, done, error, resetOnRequest} = operation
  if (action.type !== types.REQUEST) return withChanges(state, operation, action)
  return {
    ...state,
    [busy]: true,
    ...(done && {[done]: false}),
    ...(error && {[error]: undefined}),
    ...resetOnRequest,
    ...changesOnRequest(action, state),
  }
}
