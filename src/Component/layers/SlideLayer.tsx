import {useEffect, useState} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {ModalLayer} from './ModalLayer'
import type {ModalLayerProps} from './ModalLayer'
import {colorTokens, HEIGHT, nativeDriver} from '../tokens'
import {clock} from '@/platform/clock'

const SLIDE_MS = 300

/** A full-screen layer that slides up. Its content is mounted until it has slid down again. */
export function SlideLayer({visible, children, ...rest}: ModalLayerProps) {
  const [isMounted, setIsMounted] = useState(visible)
  if (visible && !isMounted) setIsMounted(true)
  const [offset] = useState(() => new Animated.Value(HEIGHT))
  useEffect(() => {
    Animated.timing(offset, {toValue: visible ? 0 : HEIGHT, duration: SLIDE_MS, useNativeDriver: nativeDriver}).start()
    return visible ? undefined : clock.after(SLIDE_MS, () => setIsMounted(false))
  }, [visible, offset])
  return (
    <ModalLayer {...rest} visible={isMounted} isLeaving={!visible}>
      <Animated.View style={[styles.sheet, {transform: [{translateY: offset}]}]}>{children}</Animated.View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({sheet: {flex: 1, backgroundColor: colorTokens.white}})
