import type {RootState} from '@/core'

export const selectLeads = (state: RootState) => state.supplier.quoteInvitation.list
export const selectLeadsLoading = (state: RootState) => state.supplier.quoteInvitation.loading
export const selectLastLeadPage = (state: RootState) => state.supplier.quoteInvitation.lastPage
export const selectLeadTotal = (state: RootState) => state.supplier.quoteInvitation.totalCount
export const selectLeadNotices = (state: RootState) => state.supplier.quoteInvitation.notices

export const selectProposals = (state: RootState) => state.userAction.pendingActions
export const selectAnsweringProposal = (state: RootState) => state.userAction.submittingPendingActions
export const selectProposalAccepted = (state: RootState) => state.userAction.submitSuccess

export const selectLocale = (state: RootState) => state.intl.locale
/** The dialling prefix of the pro's region. */
export const selectCountryCode = ({intl}: RootState) =>
  intl.countryList.find(({country}) => country === intl.country)?.countryCode
export const selectIsSignedIn = (state: RootState) => state.auth.isAuthenticated
/** How far the pro's identity has been checked. */
export const selectVerifyStatus = (state: RootState) => state.auth.user.realNameVerifyStatus
export const selectHasProfile = (state: RootState) => state.auth.user.hasUserSetupProfile === true
export const selectBuyCreditBefore = (state: RootState) => state.payment.paymentSettings.buyCreditBefore
/** The quote chat has news for the request that is shown beside it. */
export const selectContentRefresh = (state: RootState) => state.chat.triggerContentRefresh
