import {StyleSheet, View} from 'react-native'
import type {ReactNode} from 'react'
import {Button} from '@/Component/buttons/Button'
import type {ButtonProps} from '@/Component/buttons/Button'
import {dimensions, shadow} from '@/Component/tokens'

interface FloatingButtonProps extends ButtonProps {
  position?: 'left' | 'center' | 'right'
  /** The screen has a tab bar below it, which already keeps clear of the safe area. */
  hasBottomNav?: boolean
  /** Replaces the button that the other props describe. */
  children?: ReactNode
}

export function FloatingButton({position = 'center', hasBottomNav = false, children, ...button}: FloatingButtonProps) {
  const bottom = hasBottomNav ? MARGIN : dimensions.screenSafeAreaBottom
  return (
    // What lies beside the button can still be pressed.
    <View pointerEvents="box-none" style={[styles.line, {bottom, justifyContent: places[position]}]}>
      <View style={styles.raised}>{children ?? <Button {...button} />}</View>
    </View>
  )
}

const MARGIN = 16
const places = {left: 'flex-start', center: 'center', right: 'flex-end'} as const

const styles = StyleSheet.create({
  // Round enough for any button, so that the shadow follows its shape.
  raised: {...shadow.buttonShadow, borderRadius: 100},
  line: {position: 'absolute', left: MARGIN, right: MARGIN, flexDirection: 'row'},
})
