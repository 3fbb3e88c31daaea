import {useEffect, useEffectEvent, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet, Text} from 'react-native'
import {colorTokens, dimensions, nativeDriver, typographyV1} from '@/Component/tokens'
import {clock} from '@/platform/clock'

const SHOWN_MS = 5000
const FADES_MS = 300

/** A snackbar inside a sheet, which would cover the global one. */
export function Snackbar({
  visible,
  onDismiss,
  children,
}: {
  visible: boolean
  onDismiss: () => void
  children: ReactNode
}) {
  const [opacity] = useState(() => new Animated.Value(0))
  const dismiss = useEffectEvent(onDismiss)
  useEffect(() => {
    if (!visible) return
    const fade = (toValue: number) =>
      Animated.timing(opacity, {toValue, duration: FADES_MS, useNativeDriver: nativeDriver}).start()
    fade(1)
    const cancels = [clock.after(SHOWN_MS, () => fade(0)), clock.after(SHOWN_MS + FADES_MS, () => dismiss())]
    return () => cancels.forEach(cancel => cancel())
  }, [visible, opacity])
  if (!visible) return null
  return (
    <Animated.View role="status" style={[styles.bar, {opacity}]}>
      <Text style={styles.text}>{children}</Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  bar: {...dimensions.snackbarV2, position: 'absolute', left: 16, right: 16, bottom: dimensions.snackbarPosition + 16},
  text: {...typographyV1.Body2, color: colorTokens.white},
})
