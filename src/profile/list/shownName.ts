import type {SupplierProfile} from '../requests'

/** A draft may have no name yet, so its category is shown instead. */
export const shownNameOf = ({profileName, cateogryLabels}: SupplierProfile): string =>
  profileName || cateogryLabels?.[0] || ''
