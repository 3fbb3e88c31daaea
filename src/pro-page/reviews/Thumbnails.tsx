import {useMemo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, typography} from '@/Component/tokens'
import {usePictureViewer} from '../usePictureViewer'

interface ThumbnailsProps {
  addresses: string[]
  /** So many stand in the row; the viewer has them all. */
  most: number
  side: number
  /** What lies over the last place of the row. */
  cover?: ReactNode
  /** In place of opening the covered picture. */
  onCoverPress?: () => void
}

/** The photos of a review, in one row. */
export function Thumbnails({addresses, most, side, cover, onCoverPress}: ThumbnailsProps) {
  const spoken = useSpoken()
  const [viewer, open] = usePictureViewer(useMemo(() => addresses.map(url => ({url})), [addresses]))
  return (
    <View style={styles.row}>
      {addresses.slice(0, most).map((uri, index) => {
        const isCovered = Boolean(cover) && index === most - 1
        const leadsOn = isCovered && onCoverPress
        return (
          <Touchable
            key={index}
            aria-label={leadsOn ? undefined : `${spoken('photo')} ${index + 1}/${addresses.length}`}
            onPress={leadsOn || (() => open(index))}
            style={[styles.thumbnail, {width: side, height: side}]}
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
