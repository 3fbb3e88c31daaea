import {ACCEPT_PENDING_ACTION, CHECK_USER_PENDING_ACTIONS, CLEAR_SUCCESS, DECLINE_PENDING_ACTION, SIGNOUT} from '@/core'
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

export interface QuoteInvitationState {
  list: QuoteInvitation[]
  /** A page or a skip is under way. */
  loading: boolean
  /** The last page did not come; nobody knows whether there are leads. */
  failed: boolean
  totalCount: number
  notices: LeadListNotice[]
}

const noLeads: QuoteInvitationState = {list: [], loading: false, failed: false, totalCount: 0, notices: []}

interface LeadPage extends ReplyEnvelope<QuoteInvitation[]> {
  notices?: LeadListNotice[]
}

/** New leads push known ones on to the next page; those must not stand in the list twice. */
function joined(list: QuoteInvitation[], page: QuoteInvitation[]): QuoteInvitation[] {
  const known = new Set(list.map(({reqId}) => reqId))
  const fresh = page.filter(({reqId}) => !known.has(reqId))
  return fresh.length > 0 ? [...list, ...fresh] : list
}

export function quoteInvitationReducer(state = noLeads, action: Action): QuoteInvitationState {
  switch (action.type) {
    case FETCH_QUOTE_INVITATION.REQUEST:
      return {...state, loading: true, notices: []}
    case FETCH_QUOTE_INVITATION.SUCCESS: {
      const page = action.result as LeadPage
      return {
        // The back end tells which page this is: what was asked for may have changed meanwhile.
        list: page.offset ? joined(state.list, page.data ?? []) : (page.data ?? []),
        totalCount: page.totalCount ?? 0,
        notices: page.notices ?? [],
        loading: false,
        failed: false,
      }
    }
    case SKIP_REQUEST.REQUEST:
      return {...state, loading: true}
    case SKIP_REQUEST.SUCCESS:
      return {...state, list: state.list.filter(lead => lead.reqId !== action.reqId), loading: false}
    case FETCH_QUOTE_INVITATION.FAILURE:
      return {...state, loading: false, failed: true}
    case SKIP_REQUEST.FAILURE:
      return {...state, loading: false}
    case SIGNOUT.REQUEST:
      return noLeads
    default:
      return state
  }
}

export interface UserActionState {
  pendingActions: PendingAction[]
  /** Read by the app-level manager, which does not ask twice. */
  fetchingPendingActions: boolean
  submittingPendingActions: boolean
  /** The last proposal was accepted and its message still shows. */
  submitSuccess: boolean
}

const noProposals: UserActionState = {
  pendingActions: [],
  fetchingPendingActions: false,
  submittingPendingActions: false,
  submitSuccess: false,
}

const proposalsOf = (action: Action) => (action.result as ReplyEnvelope<PendingAction[]>).data ?? []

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

export interface RequestDetailState {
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
      return {...state, info: (action.result as ReplyEnvelope<ProjectDetail>).data ?? {}, loading: false}
    case GET_REQUEST_DETAIL.FAILURE:
      return {...state, loading: false, error: (action.error as ErrorRecord | undefined) ?? {}}
    case CLEAR_DETAIL:
    case SIGNOUT.REQUEST:
      return noRequest
    default:
      return state
  }
}
