import type {Action} from '../actions/requestTypes'

export const WARNING_PROFILE_NOT_COMPLETE = 'WARNING_PROFILE_NOT_COMPLETE'
export const UPGRADE_SUPPLIER_SUCCESSFUL = 'UPGRADE_SUPPLIER_SUCCESSFUL'
export const CLEAR_WARNING = 'CLEAR_WARNING'

export const triggerProfileNotCompleteWarning = () => ({type: WARNING_PROFILE_NOT_COMPLETE}) as const
export const triggerUpgradeSupplierSuccessMessage = () => ({type: UPGRADE_SUPPLIER_SUCCESSFUL}) as const
export const clearWarning = () => ({type: CLEAR_WARNING}) as const

export interface WarningState {
  showProfileNotCompleteWarning: boolean
  showUpgradeSupplierSuccessMessage: boolean
}

const initialState: WarningState = {
  showProfileNotCompleteWarning: false,
  showUpgradeSupplierSuccessMessage: false,
}

export function warningAlertReducer(state: WarningState = initialState, action: Action): WarningState {
  switch (action.type) {
    case WARNING_PROFILE_NOT_COMPLETE:
      return {...state, showProfileNotCompleteWarning: true}
    case UPGRADE_SUPPLIER_SUCCESSFUL:
      return {...state, showUpgradeSupplierSuccessMessage: true}
    case CLEAR_WARNING:
      return initialState
    default:
      return state
  }
}
