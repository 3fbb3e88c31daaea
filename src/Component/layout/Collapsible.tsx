import {type ReactNode, useEffect, useRef, useState} from 'react'
import {Animated, Easing, type LayoutChangeEvent, View} from 'react-native'

interface CollapsibleProps {
  /** Shows the content in full. */
  isOpen: boolean
  /** Height that stays visible while the content is collapsed. */
  collapsedHeight?: number
  duration: number
  onContentHeight?: (height: number) => void
  children?: ReactNode
}

/** Animates between the content's full height and `collapsedHeight`. */
export function Collapsible({isOpen, collapsedHeight = 0, duration, onContentHeight, children}: CollapsibleProps) {
  const contentHeight = useRef(0)
  const height = useRef(new Animated.Value(collapsedHeight)).current
  const wasOpen = useRef(isOpen)
  // The box has a fixed height only during an animation: at rest, an open one grows with its content.
  const [isAnimating, setIsAnimating] = useState(false)

  useEffect(() => {
    if (wasOpen.current === isOpen) return
    wasOpen.current = isOpen
    // The content has not been measured yet, so there is nothing to animate.
    if (!contentHeight.current) return
    height.setValue(isOpen ? Math.min(collapsedHeight, contentHeight.current) : contentHeight.current)
    setIsAnimating(true)
    const move = Animated.timing(height, {
      toValue: isOpen ? contentHeight.current : Math.min(collapsedHeight, contentHeight.current),
      duration,
      easing: Easing.linear,
      useNativeDriver: false,
    })
    move.start(({finished}) => {
      if (finished) setIsAnimating(false)
    })
    return () => move.stop()
  }, [isOpen, collapsedHeight, duration, height])

  const onLayout = (event: LayoutChangeEvent) => {
    contentHeight.current = event.nativeEvent.layout.height
    onContentHeight?.(contentHeight.current)
  }
  const box = isAnimating ? {height} : isOpen ? null : {maxHeight: collapsedHeight}
  const isHidden = !isOpen && collapsedHeight === 0
  return (
    // While the box is open, its overflow is visible, so that the shadows of the content are not clipped.
    <Animated.View
      style={[{overflow: isOpen && !isAnimating ? 'visible' : 'hidden'}, box]}
      aria-hidden={isHidden}
      pointerEvents={isHidden ? 'none' : 'auto'}
    >
      <View onLayout={onLayout} style={{flexShrink: 0}}>
        {children}
      </View>
    </Animated.View>
  )
}
