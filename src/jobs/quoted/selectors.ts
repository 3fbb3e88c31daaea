import type {RootState} from '@/core'

export const selectJobs = (state: RootState) => state.supplier.job.jobList
export const selectIsFetchingJobs = (state: RootState) => state.supplier.job.fetchingJobList
export const selectJobOffset = (state: RootState) => state.supplier.job.currentJobListOffset
export const selectJobTotal = (state: RootState) => state.supplier.job.jobListTotalCount
export const selectJobError = (state: RootState) => state.supplier.job.error
export const selectQuoteTags = (state: RootState) => state.supplier.job.quoteTags
