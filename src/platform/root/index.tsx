import {registerRootComponent} from 'expo'
import {useEffect, useState, type ComponentType} from 'react'
import {device} from '../device'
import {orientation} from '../orientation'
import {barBackground} from '../status-bar/background'
import {BetweenBars} from './BetweenBars'

const onAndroid = (App: ComponentType) =>
  function AndroidWindow() {
    const [color, setColor] = useState(barBackground.color)
    useEffect(() => barBackground.onChange.on(() => setColor(barBackground.color)), [])
    return (
      <BetweenBars color={color}>
        <App />
      </BetweenBars>
    )
  }

/** Draws the app on the phone's screen. */
export const startApp = (App: ComponentType): void => {
  // Upright but for viewers, which ask for more.
  void orientation.lock('portrait')
  registerRootComponent(device.os === 'android' ? onAndroid(App) : App)
}
