import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet} from 'react-native'

/** Fractions of a point get lost in scrolling. */
const TOLERANCE = 1

interface ReadToEndProps {
  /** All that is to be read has arrived. */
  isComplete: boolean
  onEnd: () => void
  children: ReactNode
}

/** Tells once its end has been in view: by scrolling, or at once where everything fits. */
export function ReadToEnd({isComplete, onEnd, children}: ReadToEndProps) {
  const [frameHeight, setFrameHeight] = useState(0)
  const [contentHeight, setContentHeight] = useState(0)
  const offset = useRef(0)
  const tellAtEnd = () => {
    const isMeasured = frameHeight > 0 && contentHeight > 0
    if (isComplete && isMeasured && offset.current + frameHeight >= contentHeight - TOLERANCE) onEnd()
  }
  const tellIfShort = useEffectEvent(tellAtEnd)
  useEffect(() => tellIfShort(), [isComplete, frameHeight, contentHeight])

  return (
    <ScrollView
      style={styles.frame}
      contentContainerStyle={styles.content}
      scrollEventThrottle={16}
      onLayout={({nativeEvent: {layout}}) => setFrameHeight(layout.height)}
      onContentSizeChange={(_width, height) => setContentHeight(height)}
      onScroll={({nativeEvent: {contentOffset}}) => {
        offset.current = contentOffset.y
        tellAtEnd()
      }}
    >
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({frame: {flex: 1}, content: {padding: 16}})
