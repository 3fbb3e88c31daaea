import {registerRootComponent} from 'expo'
import {useEffect, useState, type ComponentType} from 'react'
import {device} from '../device'
import {orientation} from '../orientation'
import {barBackground} from '../status-bar/background'
import {BetweenBars} from './BetweenBars'

const onAndroid = (App: ComponentType) =>
  function AndroidWindow() {
    const [color, setColor] = useState(barBackground.color)
    useEffect(() => barBackground.changes.on(() => setColor(barBackground.color)), [])
    return (
      <BetweenBars color={color}>
        <App />
      </BetweenBars>
    )
  }

export const startApp = (App: ComponentType): void => {
  // Only the picture viewer turns to landscape.
  void orientation.lock('portrait')
  registerRootComponent(device.os === 'android' ? onAndroid(App) : App)
}
