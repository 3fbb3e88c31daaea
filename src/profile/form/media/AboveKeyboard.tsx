import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {nativeDriver} from '@/Component/tokens'

interface AboveKeyboardProps {
  /** The fraction of the keyboard's height by which the content moves up. */
  share: number
  children: ReactNode
}

/** Moves its content up while the keyboard is open, so that the caption stays visible. */
export function AboveKeyboard({share, children}: AboveKeyboardProps) {
  const [height] = useKeyboardHeight()
  const [lift] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(lift, {toValue: height * -share, duration: 250, useNativeDriver: nativeDriver}).start()
  }, [height, share, lift])
  return <Animated.View style={[styles.content, {transform: [{translateY: lift}]}]}>{children}</Animated.View>
}

const styles = StyleSheet.create({content: {flex: 1}})
