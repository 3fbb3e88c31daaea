import {memo} from 'react'
import {TileCard} from '../components/TileCard'
import type {ProfileLicense} from '../requests'

interface LicenseCardProps {
  license: ProfileLicense
  position: number
  onEditPress: (license: ProfileLicense) => void
  onDeletePress: (id: ProfileLicense['id']) => void
}

export const LicenseCard = memo(function LicenseCard({
  license,
  position,
  onEditPress,
  onDeletePress,
}: LicenseCardProps) {
  return (
    <TileCard
      imageUrl={license.attachments?.[0]}
      position={position}
      caption={license.licenseName}
      onEditPress={() => onEditPress(license)}
      onDeletePress={() => onDeletePress(license.id)}
    />
  )
})
