import type {SagaIterator} from 'redux-saga'
import {all, call, race, take, takeLatest} from 'redux-saga/effects'
import {
  CHANGE_PROFILE_LANGUAGE,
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
  guard,
  MIGRATE_PROFILE,
  SIGNOUT,
  SUBMIT_PROFILE,
  TRANSLATE_PROFILE,
  UPDATE_LICENSE,
  UPDATE_LICENSE_SEQUENCE,
  UPDATE_PRICE_ITEM,
  UPDATE_PROFILE,
} from '@/core'
import {REFETCH_PROFILE} from '../actions'
import {watchLegacyProfiles} from '../legacy/saga'
import {loadProfile, saveProfile, submit} from './content'
import {changeStatus, fetchContractList, fetchList, removeProfile} from './list'
import {watchMedias} from './medias'
import {refetchOpenProfile} from './parts'
import {savePriceItem} from './priceItems'
import {addLicense, removeLicense, renameLicense, sortLicenses} from './licences'
import {changeLanguage, copyData, migrate, translate} from './versions'

/** A new request cancels the previous one of its type, except for saves of photos (see `watchMedias`). */
function* watchProfiles(): SagaIterator<void> {
  yield all([
    takeLatest(FETCH_PROFILES.REQUEST, guard(fetchList)),
    takeLatest(FETCH_CONTRACT_PROFILES.REQUEST, guard(fetchContractList)),
    takeLatest(ENABLE_PROFILE.REQUEST, guard(changeStatus)),
    takeLatest(DISABLE_PROFILE.REQUEST, guard(changeStatus)),
    takeLatest(DELETE_PROFILE.REQUEST, guard(removeProfile)),

    takeLatest(FETCH_PROFILE.REQUEST, guard(loadProfile)),
    takeLatest(UPDATE_PROFILE.REQUEST, guard(saveProfile)),
    takeLatest(SUBMIT_PROFILE.REQUEST, guard(submit)),

    takeLatest(CREATE_LICENSE.REQUEST, guard(addLicense)),
    takeLatest(UPDATE_LICENSE.REQUEST, guard(renameLicense)),
    takeLatest(DELETE_LICENSE.REQUEST, guard(removeLicense)),
    takeLatest(UPDATE_LICENSE_SEQUENCE.REQUEST, guard(sortLicenses)),
    takeLatest(CREATE_PRICE_ITEM.REQUEST, guard(savePriceItem)),
    takeLatest(UPDATE_PRICE_ITEM.REQUEST, guard(savePriceItem)),
    takeLatest(DELETE_PRICE_ITEM.REQUEST, guard(savePriceItem)),
    takeLatest(REFETCH_PROFILE, guard(refetchOpenProfile)),
    call(watchMedias),

    takeLatest(TRANSLATE_PROFILE.REQUEST, guard(translate)),
    takeLatest(CHANGE_PROFILE_LANGUAGE.REQUEST, guard(changeLanguage)),
    takeLatest(COPY_DATA_FROM_PROFILE.REQUEST, guard(copyData)),
    takeLatest(MIGRATE_PROFILE.REQUEST, guard(migrate)),

    call(watchLegacyProfiles),
  ])
}

/** Signing out cancels all running sagas, or their results would reach the next account. */
export function* supplierProfileSaga(): SagaIterator<void> {
  while (true) {
    yield race([call(watchProfiles), take(SIGNOUT.REQUEST)])
  }
}
