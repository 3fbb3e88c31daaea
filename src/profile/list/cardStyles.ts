import {StyleSheet} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'

export const cardStyles = StyleSheet.create({
  card: {
    padding: 16,
    rowGap: 8,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colorTokens.white,
  },
  head: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  name: {...typography.Large, flex: 1},
  icons: {flexDirection: 'row', columnGap: 16, marginLeft: 16},
})
