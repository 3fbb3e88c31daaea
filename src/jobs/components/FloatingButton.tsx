import {StyleSheet, View} from 'react-native'
import type {ReactNode} from 'react'
import {Button} from '@/Component/buttons/Button'
import type {ButtonProps} from '@/Component/buttons/Button'
import {dimensions, shadow} from '@/Component/tokens'

interface FloatingButtonProps extends ButtonProps {
  position?: 'left' | 'center' | 'right'
  /** The tab bar stands below and keeps its distance itself. */
  hasBottomNav?: boolean
  /** In place of a plain button made from the other inputs. */
  children?: ReactNode
}

/** A button over the content of its screen. */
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
  // As round as whatever stands in it.
  raised: {...shadow.buttonShadow, borderRadius: 100},
  line: {position: 'absolute', left: MARGIN, right: MARGIN, flexDirection: 'row'},
})
