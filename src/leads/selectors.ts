import type {RootState} from '@/core'

export const selectLeads = (state: RootState) => state.supplier.quoteInvitation.list
export const selectLeadsLoading = (state: RootState) => state.supplier.quoteInvitation.loading
export const selectLeadsStatus = (state: RootState) => state.supplier.quoteInvitation.status
export const selectLeadTotal = (state: RootState) => state.supplier.quoteInvitation.totalCount
export const selectLeadNotices = (state: RootState) => state.supplier.quoteInvitation.notices

export const selectProposals = (state: RootState) => state.userAction.pendingActions
export const selectAnsweringProposal = (state: RootState) => state.userAction.submittingPendingActions
export const selectProposalAccepted = (state: RootState) => state.userAction.submitSuccess

export const selectLocale = (state: RootState) => state.intl.locale
/** The dialling prefix of the pro's region. */
export const selectCountryCode = ({intl}: RootState) =>
  intl.countryList.find(({country}) => country === intl.country)?.countryCode
/** State of the pro's identity check, such as "APPROVED". */
export const selectVerifyStatus = (state: RootState) => state.auth.user.realNameVerifyStatus
export const selectHasProfile = (state: RootState) => state.auth.user.hasUserSetupProfile === true
export const selectBuyCreditBefore = (state: RootState) => state.payment.paymentSettings.buyCreditBefore
/** The quote chat has received a message after which the request next to it has to be re-fetched. */
export const selectContentRefresh = (state: RootState) => state.chat.triggerContentRefresh
