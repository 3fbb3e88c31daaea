import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet} from 'react-native'

/** Scroll positions are rounded, so the end may be off by a fraction of a point. */
const TOLERANCE = 1

interface ReadToEndProps {
  /** Whether the whole text has loaded. */
  isComplete: boolean
  onEnd: () => void
  children: ReactNode
}

/** Calls `onEnd` when its end comes into view: after scrolling, or at once if everything fits. */
export function ReadToEnd({isComplete, onEnd, children}: ReadToEndProps) {
  const [frameHeight, setFrameHeight] = useState(0)
  const [contentHeight, setContentHeight] = useState(0)
  const offset = useRef(0)
  const checkEnd = () => {
    const isMeasured = frameHeight > 0 && contentHeight > 0
    if (isComplete && isMeasured && offset.current + frameHeight >= contentHeight - TOLERANCE) onEnd()
  }
  const checkEndAfterLayout = useEffectEvent(checkEnd)
  useEffect(() => checkEndAfterLayout(), [isComplete, frameHeight, contentHeight])

  return (
    <ScrollView
      style={styles.frame}
      contentContainerStyle={styles.content}
      scrollEventThrottle={16}
      onLayout={({nativeEvent: {layout}}) => setFrameHeight(layout.height)}
      onContentSizeChange={(_width, height) => setContentHeight(height)}
      onScroll={({nativeEvent: {contentOffset}}) => {
        offset.current = contentOffset.y
        checkEnd()
      }}
    >
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({frame: {flex: 1}, content: {padding: 16}})
