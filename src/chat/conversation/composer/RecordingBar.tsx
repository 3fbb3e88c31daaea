import {useEffect, useState, useSyncExternalStore} from 'react'
import {Animated, StyleSheet, Text} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {DeleteSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, nativeDriver, typography} from '@/Component/tokens'
import {clockTime} from '../media'
import type {Voice} from './voice'

const ALMOST_FULL_MS = 55_000

/** Covers the composer while a voice message is recorded or waits to be sent. */
export function RecordingBar({voice}: {voice: Voice}) {
  const commonLabel = useCommonLabel()
  const {status, ms} = useSyncExternalStore(voice.subscribe, voice.state)
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, {toValue: 1, duration: 150, useNativeDriver: nativeDriver}).start()
  }, [opacity])
  const isRecording = status === 'recording'
  return (
    <Animated.View style={[styles.bar, {opacity}]}>
      {status === 'ready' && (
        <Touchable aria-label={commonLabel('discardRecording')} onPress={voice.discard} style={styles.bin}>
          <DeleteSVGIcon width={20} height={20} color={colorTokens.error} />
        </Touchable>
      )}
      <Text role="timer" style={[styles.time, isRecording && ms >= ALMOST_FULL_MS && styles.almostFull]}>
        {clockTime(ms)}
        {isRecording && ' / 01:00'}
      </Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 52,
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    backgroundColor: colorTokens.grey5,
  },
  bin: {padding: 8, marginRight: 8, marginLeft: -8},
  time: {...typography.BodyRegular, color: colorTokens.grey, fontVariant: ['tabular-nums']},
  almostFull: {color: colorTokens.vakoRed},
})
