import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import type {ViewProps} from 'react-native'
import {colorTokens, dimensions, shadow, typography, WIDTH} from '@/Component/tokens'

interface FooterProps extends Pick<ViewProps, 'onLayout'> {
  leftButton?: ReactNode
  rightButton?: ReactNode
  /** A longer label gets more of the width. */
  isByLabel?: boolean
}

/** For two buttons whose English labels would else break in two on a small phone. */
export const oneLine = {
  customButtonContainerStyle: {paddingHorizontal: 8},
  customFontStyle: WIDTH < 360 && typography.BodyBold,
}

/** The bar below a form. Its buttons share the width; one alone has it all. */
export function Footer({leftButton, rightButton, isByLabel = false, onLayout}: FooterProps) {
  const cell = isByLabel ? styles.cellByLabel : styles.cell
  return (
    <View style={styles.bar} onLayout={onLayout}>
      {!!leftButton && <View style={cell}>{leftButton}</View>}
      {!!rightButton && <View style={cell}>{rightButton}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    ...shadow.overlayShadow,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 16,
    padding: 16,
    paddingBottom: dimensions.safeAreaBottom || 16,
    borderTopLeftRadius: 25,
    borderTopRightRadius: 25,
    backgroundColor: colorTokens.white,
  },
  cell: {flex: 1},
  cellByLabel: {flexGrow: 1, flexShrink: 1},
})
