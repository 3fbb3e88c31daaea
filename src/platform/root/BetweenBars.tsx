import {useEffect, useState, type ReactNode} from 'react'
import {Keyboard, StyleSheet, View} from 'react-native'
import {initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets} from 'react-native-safe-area-context'
import {device} from '../device'

interface BetweenBarsProps {
  color?: string
  children: ReactNode
}

/**
 * Android windows extend behind the system bars and the keyboard. This gives its children only the space in between,
 * which shrinks when the keyboard opens, as all screens and sheets expect.
 */
export const BetweenBars = (props: BetweenBarsProps) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    <PaddedWindow {...props} />
  </SafeAreaProvider>
)

/** No bar covers anything in here, so the safe area insets inside are zero. */
const innerMetrics = {
  insets: {top: 0, right: 0, bottom: 0, left: 0},
  frame: {x: 0, y: 0, width: device.width, height: device.height},
}

function PaddedWindow({color, children}: BetweenBarsProps) {
  const bars = useSafeAreaInsets()
  const [height, setHeight] = useState(0)
  const [keyboardTop, setKeyboardTop] = useState(() => Keyboard.metrics()?.screenY ?? Infinity)

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', event => setKeyboardTop(event.endCoordinates.screenY)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Infinity)),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [])

  const paddedStyle = {
    backgroundColor: color,
    paddingTop: bars.top,
    paddingLeft: bars.left,
    paddingRight: bars.right,
    paddingBottom: Math.max(bars.bottom, height - keyboardTop),
  }
  return (
    <View style={[styles.window, paddedStyle]} onLayout={event => setHeight(event.nativeEvent.layout.height)}>
      <SafeAreaProvider initialMetrics={innerMetrics}>{children}</SafeAreaProvider>
    </View>
  )
}

const styles = StyleSheet.create({window: {flex: 1}})
