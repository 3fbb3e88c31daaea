import {registerRootComponent} from 'expo'
import {useEffect, useState, type ComponentType} from 'react'
import {Keyboard, StyleSheet, View} from 'react-native'
import {initialWindowMetrics} from 'react-native-safe-area-context'
import {device} from '../device'
import {barBackground} from '../status-bar/background'

const bars = initialWindowMetrics?.insets ?? {top: 0, bottom: 0}

/**
 * Android draws an app behind the system's bars and the keyboard. Here it gets the room in between,
 * and so shrinks when the keyboard comes, as all screens expect.
 */
const betweenBars = (App: ComponentType) =>
  function AndroidWindow() {
    const [height, setHeight] = useState(0)
    const [keyboardTop, setKeyboardTop] = useState(Infinity)
    const [color, setColor] = useState(barBackground.color)

    useEffect(() => barBackground.onChange.on(() => setColor(barBackground.color)), [])
    useEffect(() => {
      const subscriptions = [
        Keyboard.addListener('keyboardDidShow', event => setKeyboardTop(event.endCoordinates.screenY)),
        Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Infinity)),
      ]
      return () => subscriptions.forEach(subscription => subscription.remove())
    }, [])

    return (
      <View
        style={[styles.window, {backgroundColor: color, paddingTop: bars.top, paddingBottom: Math.max(bars.bottom, height - keyboardTop)}]}
        onLayout={event => setHeight(event.nativeEvent.layout.height)}>
        <App />
      </View>
    )
  }

/** Loads the app and draws it on the phone's screen. */
export const startApp = (load: () => ComponentType): void => {
  const App = load()
  registerRootComponent(device.os === 'android' ? betweenBars(App) : App)
}

const styles = StyleSheet.create({window: {flex: 1}})
