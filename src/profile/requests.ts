export interface SupplierProfile {
  id: string | number
  /** "ON" for a profile that customers can see. */
  status?: string
  profileName?: string
  logoUrl?: string
  [field: string]: unknown
}
