import {useEffect, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {WIDTH} from '@/Component/tokens'

interface TwoPagesProps {
  page: number
  onTurn: (page: number) => void
  canSwipe: boolean
  children: [ReactNode, ReactNode]
}

/** Two pages side by side. A swipe or a new `page` turns them. */
export function TwoPages({page, onTurn, canSwipe, children}: TwoPagesProps) {
  const pager = useRef<ScrollView>(null)
  const shown = useRef(page)
  // Never changes: a phone would jump to a new `contentOffset` in the middle of a swipe.
  const [startOffset] = useState({x: page * WIDTH, y: 0})
  const isFirstPage = useRef(true)
  useEffect(() => {
    // Even if that page is still visible: an earlier press may have started to scroll away from it.
    if (!isFirstPage.current) pager.current?.scrollTo({x: page * WIDTH, animated: true})
    isFirstPage.current = false
  }, [page])

  const followSwipe = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const position = nativeEvent.contentOffset.x / WIDTH
    // Still between the two pages.
    if (Math.abs(position - Math.round(position)) > 0.01) return
    const newPage = Math.round(position)
    if (newPage === shown.current) return
    shown.current = newPage
    onTurn(newPage)
  }
  return (
    <ScrollView
      ref={pager}
      horizontal
      pagingEnabled
      bounces={false}
      scrollEnabled={canSwipe}
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      contentOffset={startOffset}
      onContentSizeChange={() => pager.current?.scrollTo({x: shown.current * WIDTH, animated: false})}
      scrollEventThrottle={16}
      onScroll={followSwipe}
      style={styles.pager}
    >
      {children.map((content, index) => (
        <View key={index} aria-hidden={index !== page} style={styles.page}>
          {content}
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // As wide as its pages: in a rotated browser it would otherwise show both of them, and lose its position.
  pager: {flex: 1, width: WIDTH},
  page: {width: WIDTH, height: '100%'},
})
