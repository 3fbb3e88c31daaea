import type {ProfileId} from '../requests'

/** Where the wizard was opened: after a first sign-in, from the list of profiles, or by a migration. */
export type PageFrom = 'onboarding' | 'list' | 'migrate'

export interface CreateSupplierProfileParams {
  pageFrom?: PageFrom
  /** A draft to be continued. */
  profileId?: ProfileId
  /** The language that the draft is written in; defaults to the app's. */
  defaultLocaleId?: string
}
