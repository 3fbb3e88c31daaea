import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import type {LayoutChangeEvent, StyleProp, ViewStyle} from 'react-native'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {Collapsible} from '@/Component/layout/Collapsible'
import {colorTokens, dimensions, shadow} from '@/Component/tokens'

interface FooterButtonWrapperProps {
  /** Collapses while the keyboard is up, which leaves more room for the form. */
  collapseWithKeyboardOpened?: boolean
  style?: StyleProp<ViewStyle>
  outerStyle?: StyleProp<ViewStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  onLayout?: (event: LayoutChangeEvent) => void
  children?: ReactNode
}

/** The bar with the buttons at the bottom of the lead view. Other screens use the one in `@/Component/bars`. */
export function FooterButtonWrapper(props: FooterButtonWrapperProps) {
  const {collapseWithKeyboardOpened = false, style, outerStyle, wrapperStyle, onLayout, children} = props
  const content = (
    <View style={wrapperStyle}>
      <View style={[styles.inner, style]}>{children}</View>
    </View>
  )
  return (
    <View style={[styles.bar, outerStyle]} onLayout={onLayout}>
      {collapseWithKeyboardOpened ? <HiddenByKeyboard>{content}</HiddenByKeyboard> : content}
    </View>
  )
}

const COLLAPSE_MS = 150

function HiddenByKeyboard({children}: {children: ReactNode}) {
  const [, isKeyboardShown] = useKeyboardHeight()
  return (
    <Collapsible isOpen={!isKeyboardShown} duration={COLLAPSE_MS}>
      {children}
    </Collapsible>
  )
}

const styles = StyleSheet.create({
  bar: {...shadow.overlayShadow, backgroundColor: colorTokens.white},
  inner: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
