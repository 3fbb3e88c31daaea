import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import type {ViewProps} from 'react-native'
import {colorTokens, dimensions, shadow, typography, WIDTH} from '@/Component/tokens'

interface FooterProps extends Pick<ViewProps, 'onLayout'> {
  leftButton?: ReactNode
  rightButton?: ReactNode
  /** Sizes the buttons by their labels, not equally. */
  isByLabel?: boolean
}

/** Keeps the labels of two buttons on one line each, where English ones would wrap on a small phone. */
export const oneLine = {
  customButtonContainerStyle: {paddingHorizontal: 8},
  customFontStyle: WIDTH < 360 && typography.BodyBold,
}

/** The bar below a form. Two buttons share the width; a single one takes all of it. */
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
