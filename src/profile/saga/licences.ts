import type {SagaIterator} from 'redux-saga'
import {call, put, select} from 'redux-saga/effects'
import {
  CREATE_LICENSE,
  DELETE_LICENSE,
  sagaFetch,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UPDATE_LICENSE,
  UPDATE_LICENSE_SEQUENCE,
} from '@/core'
import type {
  createLicense,
  deleteLicense,
  ErrorRecord,
  Outcome,
  ProfileRequestOptions,
  updateLicense,
  updateLicenseSequence,
} from '@/core'
import type {ProfileId, ProfileLicense} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {addPart, deletePart, editPart, fetchChangedProfile, findId, newTemporaryId} from './parts'
import {getProfileState, hideLoading, profilePath, showErrorSoon} from './requests'

const licensePath = (id: ProfileId, rest = '') => profilePath('license', `/${encodeURIComponent(id)}${rest}`)

type ChangeLicenses = (licenses: ProfileLicense[]) => ProfileLicense[]
const fetchChangedLicenses = (withChange: ChangeLicenses) =>
  fetchChangedProfile(({profileLicenses}) => ({profileLicenses: withChange(profileLicenses ?? [])}))

/** Reports the outcome of adding or renaming a licence. */
function* finishSaving(
  types: typeof CREATE_LICENSE | typeof UPDATE_LICENSE,
  {error}: Outcome,
  withChange: ChangeLicenses,
  {showLoading, showError, onErrorClosed}: ProfileRequestOptions = {},
): SagaIterator<void> {
  if (error) {
    if (showLoading) yield put(triggerLoadingComplete())
    if (showError) yield call(showErrorSoon, error, onErrorClosed)
    yield put({type: types.FAILURE, error})
    return
  }
  const changes: ProfileChanges = yield call(fetchChangedLicenses, withChange)
  if (showLoading) yield call(hideLoading)
  yield put({type: types.SUCCESS, changes})
}

type LicenseContent = Pick<ProfileLicense, 'attachments' | 'licenseName'>

export function* addLicense({profileId, data, payload}: ReturnType<typeof createLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const content = data as unknown as LicenseContent
  const sent = {...data, localeId}
  const outcome: Outcome = yield call(addPart, {
    list: 'profileLicenses',
    path: profilePath(profileId, '/license'),
    data: sent,
    contentKeys: [content.attachments[0]],
    *correct(license) {
      if ((license as ProfileLicense).licenseName === content.licenseName) return {}
      return yield call(sagaFetch, 'post', licensePath(license.id), {data: sent})
    },
  })
  const withNew: ChangeLicenses = licenses => [...licenses, {...content, id: newTemporaryId()}]
  yield call(finishSaving, CREATE_LICENSE, outcome, withNew, payload)
}

export function* renameLicense({licenseId, data, payload}: ReturnType<typeof updateLicense>): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  if (payload?.showLoading) yield put(triggerLoading())
  const outcome: Outcome = yield call(editPart, 'profileLicenses', licenseId, licensePath, {...data, localeId})
  const {attachments, licenseName} = data as unknown as LicenseContent
  const withChange: ChangeLicenses = licenses =>
    licenses.map(license => (license.id === licenseId ? {...license, attachments, licenseName} : license))
  yield call(finishSaving, UPDATE_LICENSE, outcome, withChange, payload)
}

export function* removeLicense({licenseId, payload}: ReturnType<typeof deleteLicense>): SagaIterator<void> {
  if (payload?.showLoading) yield put(triggerLoading())
  const {error}: Outcome = yield call(deletePart, 'profileLicenses', licenseId, id => licensePath(id, '/delete'))
  const changes: ProfileChanges = error
    ? {}
    : yield call(fetchChangedLicenses, licenses => licenses.filter(({id}) => id !== licenseId))
  if (payload?.showLoading) yield call(hideLoading)
  if (error) {
    yield put(triggerError(error))
    yield put({type: DELETE_LICENSE.FAILURE})
  } else {
    yield put({type: DELETE_LICENSE.SUCCESS, changes})
  }
}

export function* sortLicenses({profileId, data}: ReturnType<typeof updateLicenseSequence>): SagaIterator<void> {
  yield put(triggerLoading())
  let error: ErrorRecord | undefined
  const ids: ProfileId[] = []
  for (const id of data.ids) {
    const found: {id: ProfileId; error?: ErrorRecord} = yield call(findId, 'profileLicenses', id)
    error ??= found.error
    ids.push(found.id)
  }
  if (!error)
    ({error} = (yield call(sagaFetch, 'post', profilePath(profileId, '/license'), {data: {...data, ids}})) as Outcome)
  const positionOf = ({id}: ProfileLicense) => data.ids.indexOf(id)
  const changes: ProfileChanges = error
    ? {}
    : yield call(fetchChangedLicenses, licenses => [...licenses].sort((a, b) => positionOf(a) - positionOf(b)))
  yield call(hideLoading)
  if (error) {
    yield put({type: UPDATE_LICENSE_SEQUENCE.FAILURE})
    yield put(triggerError(error))
  } else {
    yield put({type: UPDATE_LICENSE_SEQUENCE.SUCCESS, changes})
  }
}
