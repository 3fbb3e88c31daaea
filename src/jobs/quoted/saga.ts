import type {SagaIterator} from 'redux-saga'
import {call, put, select, takeLatest, takeLeading} from 'redux-saga/effects'
import {FETCH_JOB_LIST, FETCH_JOB_SEARCH_LIST, FETCH_QUOTE_TAGS, fetchEntity, guard, UPDATE_JOB_QUOTE_TAG} from '@/core'
import type {fetchSupplierJobList, fetchSupplierJobSearchList, RootState, updateJobQuoteTag} from '@/core'
import type {JobListItem} from './requests'

function* fetchJobs({params}: ReturnType<typeof fetchSupplierJobList>): SagaIterator {
  yield call(fetchEntity, FETCH_JOB_LIST, 'get', '/api/job', {params})
}

function* searchJobs({params}: ReturnType<typeof fetchSupplierJobSearchList>): SagaIterator {
  yield call(fetchEntity, FETCH_JOB_SEARCH_LIST, 'get', '/api/job', {params})
}

function* fetchTags(): SagaIterator {
  yield call(fetchEntity, FETCH_QUOTE_TAGS, 'get', '/api/quotetag')
}

/** The back end already has the new tags; this only updates the list in the store. */
function* showNewTags({payload: {quoteId, tags = []}}: ReturnType<typeof updateJobQuoteTag>): SagaIterator {
  const jobs: JobListItem[] = yield select((state: RootState) => state.supplier.job.jobList)
  if (jobs.length === 0) return
  const jobList = jobs.map(job => (job.quoteId === quoteId ? {...job, quoteTags: tags} : job))
  yield put({type: UPDATE_JOB_QUOTE_TAG.SUCCESS, result: {jobList}})
}

export function* jobSaga(): SagaIterator {
  yield takeLeading(FETCH_JOB_LIST.REQUEST, guard(fetchJobs))
  yield takeLeading(FETCH_JOB_SEARCH_LIST.REQUEST, guard(searchJobs))
  yield takeLatest(FETCH_QUOTE_TAGS.REQUEST, guard(fetchTags))
  yield takeLatest(UPDATE_JOB_QUOTE_TAG.REQUEST, guard(showNewTags))
}
