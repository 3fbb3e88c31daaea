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

/** Two pages side by side, turned by a swipe or from outside. */
export function TwoPages({page, onTurn, canSwipe, children}: TwoPagesProps) {
  const pager = useRef<ScrollView>(null)
  const shown = useRef(page)
  // Fixed: a phone would jump to a changed one in the middle of a swipe.
  const [startOffset] = useState({x: page * WIDTH, y: 0})
  const isPlaced = useRef(false)
  useEffect(() => {
    // Also for a page that is in sight still: the press before may have sent it on its way.
    if (isPlaced.current) pager.current?.scrollTo({x: page * WIDTH, animated: true})
    isPlaced.current = true
  }, [page])

  const followSwipe = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const at = nativeEvent.contentOffset.x / WIDTH
    // On its way between the pages it has landed on neither.
    if (Math.abs(at - Math.round(at)) > 0.01) return
    const landed = Math.round(at)
    if (landed === shown.current) return
    shown.current = landed
    onTurn(landed)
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
      {children.map((content, at) => (
        <View key={at} aria-hidden={at !== page} style={styles.page}>
          {content}
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // As wide as its pages, also in a browser that was turned: it would show both of them, and lose its place.
  pager: {flex: 1, width: WIDTH},
  page: {width: WIDTH, height: '100%'},
})
