import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'

interface PageSwitchProps {
  /** From 1. */
  page: number
  pageCount: number
  onTurn: (page: number) => void
}

/** Back and forth through the pages of a table. */
export function PageSwitch({page, pageCount, onTurn}: PageSwitchProps) {
  const spoken = useSpoken()
  const arrow = (sign: string, name: 'previous' | 'next', to: number) => (
    // Whoever leafs through quickly means every press.
    <Touchable aria-label={spoken(name)} rest={0} onPress={() => onTurn(to)} style={styles.button}>
      <Text style={styles.arrow}>{sign}</Text>
    </Touchable>
  )
  return (
    <View style={styles.row}>
      {page > 1 ? arrow('<', 'previous', page - 1) : <View style={styles.button} />}
      <Text aria-live="polite" style={styles.page}>
        {page}
      </Text>
      {page < pageCount ? arrow('>', 'next', page + 1) : <View style={styles.button} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 8,
    paddingBottom: dimensions.screenSafeAreaBottom,
    borderTopWidth: 1,
    borderTopColor: colorTokens.grey10,
  },
  button: {width: 56, height: 44, alignItems: 'center', justifyContent: 'center'},
  arrow: {...typography.Title2, color: appColors.main},
  page: {...typography.BodyBold, minWidth: 32, textAlign: 'center'},
})
