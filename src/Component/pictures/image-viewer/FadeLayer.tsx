import {useEffect, useState} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {clock} from '@/platform/clock'
import {ModalLayer, type ModalLayerProps} from '../../layers/ModalLayer'
import {nativeDriver} from '../../tokens'

const FADE_MS = 250

/** A full-screen layer that fades in and out. Its content is mounted until it has faded out. */
export function FadeLayer({visible, children, ...rest}: ModalLayerProps) {
  const [isMounted, setIsMounted] = useState(visible)
  if (visible && !isMounted) setIsMounted(true)
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, {toValue: visible ? 1 : 0, duration: FADE_MS, useNativeDriver: nativeDriver}).start()
    return visible ? undefined : clock.after(FADE_MS, () => setIsMounted(false))
  }, [visible, opacity])
  return (
    <ModalLayer {...rest} visible={isMounted} isLeaving={!visible}>
      <Animated.View style={[styles.fill, {opacity}]}>{children}</Animated.View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}})
