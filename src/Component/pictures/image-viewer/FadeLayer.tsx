import {useEffect, useState} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {clock} from '@/platform/clock'
import {ModalLayer, type ModalLayerProps} from '../../layers/ModalLayer'
import {nativeDriver} from '../../tokens'

const FADE = 250

/** A full-screen layer that fades in and out. */
export function FadeLayer({visible, children, ...rest}: ModalLayerProps) {
  const [isUp, setIsUp] = useState(visible)
  if (visible && !isUp) setIsUp(true)
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, {toValue: visible ? 1 : 0, duration: FADE, useNativeDriver: nativeDriver}).start()
    return visible ? undefined : clock.after(FADE, () => setIsUp(false))
  }, [visible, opacity])
  return (
    <ModalLayer {...rest} visible={isUp} isLeaving={!visible}>
      <Animated.View style={[styles.fill, {opacity}]}>{children}</Animated.View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}})
