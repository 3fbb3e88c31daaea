import {
  ACCEPT_PENDING_ACTION,
  CHECK_USER_PENDING_ACTIONS,
  CLEAR_SUCCESS,
  DECLINE_PENDING_ACTION,
  pagesBy,
  SIGNOUT,
} from '@/core'
import type {Action, ErrorRecord, ReplyEnvelope} from '@/core'
import {CLEAR_DETAIL, FETCH_QUOTE_INVITATION, GET_REQUEST_DETAIL, SKIP_REQUEST} from './actions'
import type {LeadListNotice, PendingAction, ProjectDetail, QuoteInvitation} from './requests'

declare module '@/core/state' {
  interface RootState {
    requestDetail: RequestDetailState
    userAction: UserActionState
  }
  interface SupplierState {
    quoteInvitation: QuoteInvitationState
  }
}

interface QuoteInvitationState {
  list: QuoteInvitation[]
  /** A page request or a skip is in flight. */
  loading: boolean
  /** Outcome of the latest page request. Only when "loaded" does an empty list mean that there are no leads. */
  status?: 'loaded' | 'failed'
  totalCount: number
  notices: LeadListNotice[]
}

const noLeads: QuoteInvitationState = {list: [], loading: false, totalCount: 0, notices: []}

interface LeadPage extends ReplyEnvelope<QuoteInvitation[]> {
  notices?: LeadListNotice[]
}

const pages = pagesBy(({reqId}: QuoteInvitation) => reqId)

export function quoteInvitationReducer(state = noLeads, action: Action): QuoteInvitationState {
  switch (action.type) {
    case FETCH_QUOTE_INVITATION.REQUEST:
      // A new attempt clears an earlier failure.
      return {...state, loading: true, notices: [], status: state.status === 'loaded' ? 'loaded' : undefined}
    case FETCH_QUOTE_INVITATION.SUCCESS: {
      const {data = [], offset, totalCount = 0, notices = []} = (action.result ?? {}) as LeadPage
      const firstPage = action.keepsLaterPages ? pages.replaceFirst(state.list, data) : data
      // The reply's `offset` says which page it is, not the request's. The first page has none, or 0.
      const list = offset ? pages.extend(state.list, data) : firstPage
      return {list, totalCount, notices, loading: false, status: 'loaded'}
    }
    case SKIP_REQUEST.REQUEST:
      return {...state, loading: true}
    case SKIP_REQUEST.SUCCESS:
      return {...state, list: state.list.filter(lead => lead.reqId !== action.reqId), loading: false}
    case FETCH_QUOTE_INVITATION.FAILURE:
      return {...state, loading: false, status: 'failed'}
    case SKIP_REQUEST.FAILURE:
      // A new array makes the list call `onEndReached` again, which was ignored during the skip.
      return {...state, list: [...state.list], loading: false}
    case SIGNOUT.REQUEST:
      return noLeads
    default:
      return state
  }
}

interface UserActionState {
  pendingActions: PendingAction[]
  /** `AppManager` reads this, and sends no second request while one is in flight. */
  fetchingPendingActions: boolean
  submittingPendingActions: boolean
  /** A proposal was accepted. Reset when the message that says so closes. */
  submitSuccess: boolean
}

const noProposals: UserActionState = {
  pendingActions: [],
  fetchingPendingActions: false,
  submittingPendingActions: false,
  submitSuccess: false,
}

const proposalsOf = ({result}: Action) => (result as ReplyEnvelope<PendingAction[]> | undefined)?.data ?? []

export function userActionReducer(state = noProposals, action: Action): UserActionState {
  switch (action.type) {
    case CHECK_USER_PENDING_ACTIONS.REQUEST:
      return {...state, fetchingPendingActions: true}
    case CHECK_USER_PENDING_ACTIONS.SUCCESS:
      return {...state, pendingActions: proposalsOf(action), fetchingPendingActions: false}
    case CHECK_USER_PENDING_ACTIONS.FAILURE:
      return {...state, fetchingPendingActions: false}
    case ACCEPT_PENDING_ACTION.REQUEST:
      return {...state, submittingPendingActions: true, submitSuccess: false}
    case ACCEPT_PENDING_ACTION.SUCCESS:
      return {...state, pendingActions: proposalsOf(action), submittingPendingActions: false, submitSuccess: true}
    case DECLINE_PENDING_ACTION.REQUEST:
      return {...state, submittingPendingActions: true}
    case DECLINE_PENDING_ACTION.SUCCESS:
      return {...state, pendingActions: proposalsOf(action), submittingPendingActions: false}
    case ACCEPT_PENDING_ACTION.FAILURE:
    case DECLINE_PENDING_ACTION.FAILURE:
      return {...state, submittingPendingActions: false}
    case CLEAR_SUCCESS:
      return {...state, submitSuccess: false}
    case SIGNOUT.REQUEST:
      return noProposals
    default:
      return state
  }
}

/** No screen uses this slice at present: they read requests through the query cache (`queries.ts`). */
interface RequestDetailState {
  info: ProjectDetail
  loading: boolean
  error: ErrorRecord
}

const noRequest: RequestDetailState = {info: {}, loading: false, error: {}}

export function requestDetailReducer(state = noRequest, action: Action): RequestDetailState {
  switch (action.type) {
    case GET_REQUEST_DETAIL.REQUEST:
      return {...state, loading: true, error: {}}
    case GET_REQUEST_DETAIL.SUCCESS:
      return {...state, info: (action.result as ReplyEnvelope<ProjectDetail> | undefined)?.data ?? {}, loading: false}
    case GET_REQUEST_DETAIL.FAILURE:
      return {...state, loading: false, error: (action.error as ErrorRecord | undefined) ?? {}}
    case CLEAR_DETAIL:
    case SIGNOUT.REQUEST:
      return noRequest
    default:
      return state
  }
}
