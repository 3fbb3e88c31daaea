import {registerRootComponent} from 'expo'
import {useEffect, useState, type ComponentType} from 'react'
import {StyleSheet, View} from 'react-native'
import {device} from '../device'
import {orientation} from '../orientation'
import {isTapHeld} from '../overlay'
import {barBackground} from '../status-bar/background'
import {BetweenBars} from './BetweenBars'

const onAndroid = (App: ComponentType) =>
  function AndroidWindow() {
    const [color, setColor] = useState(barBackground.color)
    useEffect(() => barBackground.onChange.on(() => setColor(barBackground.color)), [])
    return <BetweenBars color={color}><App /></BetweenBars>
  }

const withHeldTaps = (Window: ComponentType) => () => (
  <View style={styles.window} onStartShouldSetResponderCapture={isTapHeld}><Window /></View>
)

/** Draws the app on the phone's screen. */
export const startApp = (App: ComponentType): void => {
  // Upright but for viewers, which ask for more.
  void orientation.lock('portrait')
  registerRootComponent(withHeldTaps(device.os === 'android' ? onAndroid(App) : App))
}

const styles = StyleSheet.create({window: {flex: 1}})
