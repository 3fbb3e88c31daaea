import type {SupplierProfile} from '../requests'

/** A draft may have no name yet; its service tells it from the others. */
export const shownNameOf = ({profileName, cateogryLabels}: SupplierProfile): string =>
  profileName || cateogryLabels?.[0] || ''
