import {useEffect, useState, type ReactNode} from 'react'
import {Keyboard, StyleSheet, View} from 'react-native'
import {initialWindowMetrics} from 'react-native-safe-area-context'

const bars = initialWindowMetrics?.insets ?? {top: 0, bottom: 0}

/**
 * Android draws windows behind the system's bars and the keyboard. What stands in here gets the room
 * in between, and so shrinks when the keyboard comes, as all screens and sheets expect.
 */
export function BetweenBars({color, children}: {color?: string; children: ReactNode}) {
  const [height, setHeight] = useState(0)
  const [keyboardTop, setKeyboardTop] = useState(() => Keyboard.metrics()?.screenY ?? Infinity)

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', event => setKeyboardTop(event.endCoordinates.screenY)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Infinity)),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [])

  const room = {backgroundColor: color, paddingTop: bars.top, paddingBottom: Math.max(bars.bottom, height - keyboardTop)}
  return (
    <View style={[styles.window, room]} onLayout={event => setHeight(event.nativeEvent.layout.height)}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({window: {flex: 1}})
