import {type ReactNode, memo} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {getKeyboardHeight as useKeyboardHeight} from '../hooks'
import {Collapsible} from '../layout/Collapsible'
import {colorTokens, dimensions} from '../tokens'

interface FooterButtonWrapperProps {
  /** Hides the bar while the keyboard is open, so that the form has more room. */
  collapseWithKeyboardOpened?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

export const FooterButtonWrapper = memo(function FooterButtonWrapper({
  collapseWithKeyboardOpened = false,
  style,
  children,
}: FooterButtonWrapperProps) {
  const bar = <View style={[styles.bar, style]}>{children}</View>
  return collapseWithKeyboardOpened ? <CollapsingBar>{bar}</CollapsingBar> : bar
})

function CollapsingBar({children}: {children: ReactNode}) {
  const [keyboardHeight] = useKeyboardHeight()
  return (
    <Collapsible isOpen={keyboardHeight <= 0} duration={100}>
      {children}
    </Collapsible>
  )
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: colorTokens.white,
    borderTopWidth: 1,
    borderTopColor: colorTokens.surfaceOverlay,
    paddingTop: 10,
    paddingHorizontal: 16,
    paddingBottom: dimensions.isIphoneX ? dimensions.safeAreaBottom : 10,
  },
})
