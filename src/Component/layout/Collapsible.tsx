import {type ReactNode, useEffect, useRef, useState} from 'react'
import {Animated, Easing, type LayoutChangeEvent, View} from 'react-native'

interface CollapsibleProps {
  /** Shows the content in full. */
  isOpen: boolean
  /** What stays visible of closed content. */
  collapsedHeight?: number
  duration: number
  onContentHeight?: (height: number) => void
  children?: ReactNode
}

/** Moves between the content's own height and the collapsed one. */
export function Collapsible({isOpen, collapsedHeight = 0, duration, onContentHeight, children}: CollapsibleProps) {
  const contentHeight = useRef(0)
  const height = useRef(new Animated.Value(collapsedHeight)).current
  const wasOpen = useRef(isOpen)
  // Between moves an open box has no height of its own, so that it follows content that grows.
  const [isResting, setIsResting] = useState(true)

  useEffect(() => {
    if (wasOpen.current === isOpen) return
    wasOpen.current = isOpen
    // Content that was never seen has nowhere to move from.
    if (!contentHeight.current) return
    height.setValue(isOpen ? Math.min(collapsedHeight, contentHeight.current) : contentHeight.current)
    setIsResting(false)
    const move = Animated.timing(height, {
      toValue: isOpen ? contentHeight.current : Math.min(collapsedHeight, contentHeight.current),
      duration,
      easing: Easing.linear,
      useNativeDriver: false,
    })
    move.start(({finished}) => {
      if (finished) setIsResting(true)
    })
    return () => move.stop()
  }, [isOpen, collapsedHeight, duration, height])

  const onLayout = (event: LayoutChangeEvent) => {
    contentHeight.current = event.nativeEvent.layout.height
    onContentHeight?.(contentHeight.current)
  }
  const box = !isResting ? {height} : isOpen ? null : {maxHeight: collapsedHeight}
  const isHidden = !isOpen && collapsedHeight === 0
  return (
    // An open box at rest lets the shadow of its content out.
    <Animated.View
      style={[{overflow: isOpen && isResting ? 'visible' : 'hidden'}, box]}
      aria-hidden={isHidden}
      pointerEvents={isHidden ? 'none' : 'auto'}
    >
      <View onLayout={onLayout} style={{flexShrink: 0}}>
        {children}
      </View>
    </Animated.View>
  )
}
