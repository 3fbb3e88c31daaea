import {useEffect, useState} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {usePager} from '@/Component/pictures/image-viewer/usePager'
import type {Size} from '@/Component/pictures/image-viewer/usePager'
import {WIDTH} from '@/Component/tokens'

interface PreviewPagerProps {
  addresses: readonly string[]
  selected: number
  onSelect: (index: number) => void
}

const nothing = () => undefined

/** The picked pictures, to look at closely. Swipes and the thumbnails below choose the same one. */
export function PreviewPager({addresses, selected, onSelect}: PreviewPagerProps) {
  const [size, setSize] = useState<Size>({width: WIDTH, height: WIDTH})
  const {index, values, turnPage, handlers} = usePager({
    count: addresses.length,
    firstIndex: selected,
    size,
    isTurned: false,
    canZoom: () => true,
    onTap: nothing,
    onSwipeDown: nothing,
  })
  useEffect(() => {
    onSelect(index)
  }, [index, onSelect])
  useEffect(() => {
    turnPage(selected - index)
    // Only a new choice turns the page; the page that it leads to must not turn it again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [selected])

  return (
    <View style={styles.stage} onLayout={({nativeEvent: {layout}}) => setSize({width: layout.width, height: layout.height})}>
      <Animated.View {...handlers} style={[styles.pages, {transform: [{translateX: values.across}]}]}>
        {addresses.map((uri, at) => Math.abs(at - index) <= 1 && (
          <Animated.View key={at} style={[styles.page, size, {left: at * size.width},
            at === index && {transform: [{translateX: values.x}, {translateY: values.y}, {scale: values.scale}]}]}>
            <CachedImage source={{uri}} resizeMode="contain" style={styles.picture} />
          </Animated.View>
        ))}
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: {flex: 1, overflow: 'hidden'},
  pages: {...StyleSheet.absoluteFill},
  page: {position: 'absolute', top: 0},
  picture: {width: '100%', height: '100%'},
})
