import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'

interface PageSwitchProps {
  /** The first page is 1. */
  page: number
  pageCount: number
  onTurn: (page: number) => void
}

/** Buttons to the previous and the next page of a table. */
export function PageSwitch({page, pageCount, onTurn}: PageSwitchProps) {
  const commonLabel = useCommonLabel()
  const arrow = (sign: string, name: 'previous' | 'next', to: number) => (
    // Quick presses all count.
    <Touchable aria-label={commonLabel(name)} throttleMs={0} onPress={() => onTurn(to)} style={styles.button}>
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
