import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {SwipeRow} from '@/Component/pictures/image-viewer/SwipeRow'
import {usePager} from '@/Component/pictures/image-viewer/usePager'
import type {Size} from '@/Component/pictures/image-viewer/usePager'
import {WIDTH} from '@/Component/tokens'

interface PreviewPagerProps {
  addresses: readonly string[]
  selected: number
  onSelect: (index: number) => void
}

const noop = () => undefined

/** The picked pictures, with zoom. A swipe here and a press on a thumbnail below select the same one. */
export function PreviewPager({addresses, selected, onSelect}: PreviewPagerProps) {
  const [size, setSize] = useState<Size>({width: WIDTH, height: WIDTH})
  const pager = usePager({
    count: addresses.length,
    firstIndex: selected,
    size,
    isRotated: false,
    canZoom: () => true,
    onTap: noop,
    onSwipeDown: noop,
  })
  const {index, turnPage} = pager
  useEffect(() => {
    onSelect(index)
  }, [index, onSelect])
  useEffect(() => {
    turnPage(selected - index)
    // Runs only for a new selection: the change of `index` that follows must not turn the page again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [selected])

  return (
    <View
      style={styles.stage}
      onLayout={({nativeEvent: {layout}}) => setSize({width: layout.width, height: layout.height})}
    >
      <SwipeRow pager={pager} count={addresses.length} size={size}>
        {page => <CachedImage source={{uri: addresses[page]}} resizeMode="contain" style={styles.picture} />}
      </SwipeRow>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: {flex: 1, overflow: 'hidden'},
  picture: {width: '100%', height: '100%'},
})
