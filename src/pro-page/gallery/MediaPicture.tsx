import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {PlaySVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens} from '@/Component/tokens'
import type {ProMedia} from '@/profile'
import {thumbnailUrlOf} from './media'

interface MediaPictureProps {
  media: ProMedia
  playSize: number
}

/** A photo, or the still of a video with a play icon. Fills its container. */
export const MediaPicture = memo(function MediaPicture({media, playSize}: MediaPictureProps) {
  return (
    <>
      <CachedImage source={{uri: thumbnailUrlOf(media)}} resizeMode="cover" style={styles.picture} />
      {(media.mediaType === 'VIDEO' || media.mediaType === 'YOUTUBE') && (
        <View style={styles.play}>
          <PlaySVGIcon width={playSize} height={playSize} color={colorTokens.white} />
        </View>
      )}
    </>
  )
})

const styles = StyleSheet.create({
  picture: {width: '100%', height: '100%'},
  play: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
})
