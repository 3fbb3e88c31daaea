import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {nativeDriver} from '@/Component/tokens'

interface AboveKeyboardProps {
  /** How much of the keyboard's height the content moves up. */
  share: number
  children: ReactNode
}

/** Lifts the caption into sight while it is typed. */
export function AboveKeyboard({share, children}: AboveKeyboardProps) {
  const [height] = useKeyboardHeight()
  const [lift] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(lift, {toValue: height * -share, duration: 250, useNativeDriver: nativeDriver}).start()
  }, [height, share, lift])
  return <Animated.View style={[styles.content, {transform: [{translateY: lift}]}]}>{children}</Animated.View>
}

const styles = StyleSheet.create({content: {flex: 1}})
