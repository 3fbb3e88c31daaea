import type {RootState} from '@/core'

export const selectIsRedeeming = (state: RootState) => state.deal.redeemingCode
export const selectIsOrderStale = (state: RootState) => state.deal.isOrderStale
export const selectRedeemSuccess = (state: RootState) => state.deal.redeemSuccess
export const selectIsLookingUp = (state: RootState) => state.deal.fetchingRedeemCodeUsage
export const selectUsage = (state: RootState) => state.deal.redeemCodeUsageDetail
export const selectUsageError = (state: RootState) => state.deal.redeemCodeUsageError
export const selectRedeemError = (state: RootState) => state.deal.redeemError
export const selectDealDetail = (state: RootState) => state.deal.dealTransDetail
export const selectDealError = (state: RootState) => state.deal.dealTransError
export const selectDealLoading = (state: RootState) => state.deal.dealTransLoading
export const selectStatusOptions = (state: RootState) => state.deal.listFilter.status?.options
export const selectIsBusy = (state: RootState) =>
  selectIsLookingUp(state) || selectDealLoading(state) || selectIsRedeeming(state)

/** The profiles that sell deals. */
export const selectContractProfiles = (state: RootState) => state.supplier.profile.contractProfileList
export const selectProfilesError = (state: RootState) => state.supplier.profile.contractProfilesError
export const selectHaveProfilesLoaded = (state: RootState) => state.supplier.profile.contractProfilesFetched
