import {memo} from 'react'
import {FormattedMessage} from 'react-intl'
import {thumbnailUrlOf} from '@/pro-page/sections'
import {SHOW_PLAY_ICON_MEDIA_TYPE} from '../components/playIcon'
import {TileCard} from '../components/TileCard'
import type {ProMedia} from '../requests'

interface MediaCardProps {
  media: ProMedia
  position: number
  showCoverTag: boolean
  onOpenPreview: (id: ProMedia['id']) => void
  onEditPress: (media: ProMedia) => void
  onDeletePress: (media: ProMedia) => void
}

export const MediaCard = memo(function MediaCard({
  media,
  position,
  showCoverTag,
  onOpenPreview,
  onEditPress,
  onDeletePress,
}: MediaCardProps) {
  const {id, subject = '', mediaType} = media
  return (
    <TileCard
      imageUrl={thumbnailUrlOf(media)}
      position={position}
      isCover={showCoverTag}
      showPlayIcon={SHOW_PLAY_ICON_MEDIA_TYPE.includes(mediaType)}
      caption={
        <FormattedMessage
          id="editProfile.profileEditMedia.brief"
          defaultMessage="描述：{brief}"
          values={{brief: subject}}
        />
      }
      onPress={() => onOpenPreview(id)}
      onEditPress={() => onEditPress(media)}
      onDeletePress={() => onDeletePress(media)}
    />
  )
})
