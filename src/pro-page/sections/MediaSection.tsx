import {memo, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {colorTokens, gradientColor, WIDTH} from '@/Component/tokens'
import {Shimmer} from '@/Component/waiting/Shimmer'
import {navigationService} from '@/core'
import {Gradient} from '@/platform/gradient'
import type {ProfileId, ProMedia} from '@/profile'
import type {GalleryParams} from '../gallery/params'
import {MediaPicture} from '../gallery/MediaPicture'
import type {PageContext} from '../requests'
import {CarouselPagination} from './CarouselPagination'

interface MediaSectionProps extends PageContext {
  medias?: ProMedia[]
  profileId: ProfileId
  isHomeCare?: boolean
  loading?: boolean
}

export const imageItemHeight = WIDTH * 0.56

/** The carousel of pictures at the top of the page. Each opens the gallery. */
export const MediaSection = memo(function MediaSection(props: MediaSectionProps) {
  const {medias = [], profileId, quoteId, projectId, isHomeCare, loading = false} = props
  const [activeIndex, setActiveIndex] = useState(0)
  /** Only pictures up to this index are loaded: always one more than have been swiped to. */
  const [lastLoaded, setLastLoaded] = useState(1)
  if (loading) return <Shimmer style={styles.strip} />
  if (!medias.length) return null

  const openGallery = (shown: Pick<GalleryParams, 'index' | 'initialImage'> = {}) =>
    navigationService.navigate({
      routeName: 'ProGallery',
      params: {proId: profileId, quoteId, projectId, isHomeCare, ...shown} satisfies GalleryParams,
    })
  const handleScroll = (x: number) => {
    const index = Math.round(x / WIDTH)
    setActiveIndex(index)
    setLastLoaded(Math.max(lastLoaded, index + 1))
  }
  return (
    <View style={styles.strip}>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => handleScroll(nativeEvent.contentOffset.x)}
      >
        {medias.map((media, index) => (
          <Page
            key={index}
            media={media}
            name={`${index + 1}/${medias.length}`}
            isLoaded={index <= lastLoaded}
            onPress={() => openGallery({index, initialImage: media.thumbnailUrl || media.mediaUrl})}
          />
        ))}
      </ScrollView>
      <View style={styles.dots}>
        <CarouselPagination dotsLength={medias.length} activeDotIndex={activeIndex} />
      </View>
      <Button
        size="tiny"
        color="white"
        customLabelColor={colorTokens.black}
        label={<FormattedMessage id="dedivevEvuDetail.mediaSection.viewGalleryButton" defaultMessage="所有照片" />}
        containerStyle={styles.all}
        onPress={() => openGallery()}
      />
    </View>
  )
})

interface PageProps {
  media: ProMedia
  name: string
  isLoaded: boolean
  onPress: () => void
}

function Page({media, name, isLoaded, onPress}: PageProps) {
  const commonLabel = useCommonLabel()
  return (
    <Touchable aria-label={`${commonLabel('photo')} ${name}`} onPress={onPress} style={styles.page}>
      {isLoaded && <MediaPicture media={media} playSize={40} />}
      <Gradient {...gradientColor.pictureShade} style={StyleSheet.absoluteFill} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  strip: {width: WIDTH, height: imageItemHeight},
  page: {width: WIDTH, height: imageItemHeight, backgroundColor: colorTokens.grey5},
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: 8,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  all: {position: 'absolute', right: 16, bottom: 16},
})
