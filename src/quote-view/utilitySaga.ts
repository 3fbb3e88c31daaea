import type {SagaIterator} from 'redux-saga'
import {call, takeLeading} from 'redux-saga/effects'
import {CHECK_ONLINE_STATUS, fetchEntity, fetchSimple, guard, UPLOAD_PHOTO} from '@/core'
import type {checkOnlineStatus, uploadPhoto} from '@/core'

function* postPhoto({attach}: ReturnType<typeof uploadPhoto>): SagaIterator {
  yield call(fetchSimple, UPLOAD_PHOTO, 'post', '/api/uploadfile', {attach}, true)
}

function* fetchUserOnlineStatus({params}: ReturnType<typeof checkOnlineStatus>): SagaIterator {
  yield call(fetchEntity, CHECK_ONLINE_STATUS, 'get', '/api/user/checkonline', {params})
}

export function* utilitySaga(): SagaIterator {
  yield takeLeading(UPLOAD_PHOTO.REQUEST, guard(postPhoto))
  yield takeLeading(CHECK_ONLINE_STATUS.REQUEST, guard(fetchUserOnlineStatus))
}
