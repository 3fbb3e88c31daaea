import {useMemo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, typography} from '@/Component/tokens'
import {usePictureViewer} from '../usePictureViewer'

interface ThumbnailsProps {
  addresses: string[]
  /** How many to show in the row; the viewer has them all. */
  max: number
  /** Width and height of one thumbnail. */
  size: number
  /** Shown over the last thumbnail of a full row. */
  cover?: ReactNode
  /** Runs instead of opening the covered picture. */
  onCoverPress?: () => void
}

/** The photos of a review, in one row. */
export function Thumbnails({addresses, max, size, cover, onCoverPress}: ThumbnailsProps) {
  const commonLabel = useCommonLabel()
  const [viewer, open] = usePictureViewer(useMemo(() => addresses.map(url => ({url})), [addresses]))
  return (
    <View style={styles.row}>
      {addresses.slice(0, max).map((uri, index) => {
        const isCovered = Boolean(cover) && index === max - 1
        const coverPress = isCovered && onCoverPress
        return (
          <Touchable
            key={index}
            aria-label={coverPress ? undefined : `${commonLabel('photo')} ${index + 1}/${addresses.length}`}
            onPress={coverPress || (() => open(index))}
            style={[styles.thumbnail, {width: size, height: size}]}
          >
            <CachedImage source={{uri}} style={styles.picture} />
            {isCovered && (
              <View style={styles.cover}>
                <Text style={styles.coverText}>{cover}</Text>
              </View>
            )}
          </Touchable>
        )
      })}
      {viewer}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', columnGap: 8, marginTop: 12},
  thumbnail: {borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey5, flexShrink: 1},
  picture: {width: '100%', height: '100%'},
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.blackOverlay40,
  },
  coverText: {...typography.Small, color: colorTokens.white, textAlign: 'center'},
})
