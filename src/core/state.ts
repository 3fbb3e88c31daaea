import type {InSiteEventState} from './live/slice'
import type {ErrorState} from './overlays/errorSlice'
import type {SnackbarState} from './overlays/snackbarSlice'
import type {WarningState} from './overlays/warningSlice'
import type {AuthState} from './session/slice'
import type {AppState} from './shell/slice'

/**
 * The store's state. Features declare their own slices beside their reducers, so that the core depends on no feature:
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

/** The slices combined under `supplier`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- features fill it in
export interface SupplierState {}
