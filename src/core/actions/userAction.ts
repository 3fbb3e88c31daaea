import {createRequestTypes} from './requestTypes'

export const CHECK_USER_PENDING_ACTIONS = createRequestTypes('CHECK_USER_PENDING_ACTIONS')
export const ACCEPT_PENDING_ACTION = createRequestTypes('ACCEPT_PENDING_ACTION')
export const DECLINE_PENDING_ACTION = createRequestTypes('DECLINE_PENDING_ACTION')
export const CLEAR_SUCCESS = 'CLEAR_SUCCESS'

const pendingActionParams = () => ({type: 'act', consumer: false, top: true})

/** Requests from the marketplace that the pro can accept or decline. */
export const getUserPendingActions = () => ({type: CHECK_USER_PENDING_ACTIONS.REQUEST, params: pendingActionParams()})
export const acceptPendingActions = (insiteMessageId: string | number) => ({
  type: ACCEPT_PENDING_ACTION.REQUEST,
  payload: {insiteMessageId},
  params: pendingActionParams(),
})
export const declinePendingActions = (insiteMessageId: string | number) => ({
  type: DECLINE_PENDING_ACTION.REQUEST,
  payload: {insiteMessageId},
  params: pendingActionParams(),
})
export const clearPendingActionsSuccess = () => ({type: CLEAR_SUCCESS}) as const
