import type {InSiteEventState} from './live/slice'
import type {ErrorState} from './overlays/errorSlice'
import type {SnackbarState} from './overlays/snackbar'
import type {WarningState} from './overlays/warningSlice'
import type {AuthState} from './session/slice'
import type {AppState} from './shell/slice'

/**
 * What the store holds. Each feature states its slices beside their reducers, so that nothing here knows a feature:
 * `declare module '@/core/state' { interface RootState { payment: PaymentState } }`
 */
export interface RootState {
  app: AppState
  appEvent: object
  auth: AuthState
  error: ErrorState
  inAppMessage: SnackbarState
  inSiteEvent: InSiteEventState
  supplier: SupplierState
  warningAlert: WarningState
}

/** The slices that stand together under `supplier`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- features fill it in
export interface SupplierState {}
