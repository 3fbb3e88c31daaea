import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated} from 'react-native'
import {nativeDriver} from '@/Component/tokens'

const DURATION = 500

/** Fades its content in when it mounts. */
export function FadeIn({children}: {children: ReactNode}) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const fade = Animated.timing(opacity, {toValue: 1, duration: DURATION, useNativeDriver: nativeDriver})
    fade.start()
    return () => fade.stop()
  }, [opacity])
  return <Animated.View style={{opacity}}>{children}</Animated.View>
}
