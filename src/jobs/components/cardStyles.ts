import {StyleSheet} from 'react-native'
import {colorTokens} from '@/Component/tokens'

/** Shared by the job and order cards. */
export const cardStyles = StyleSheet.create({
  card: {
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
    overflow: 'hidden',
  },
  selected: {borderColor: colorTokens.vakoGreen10},
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    minHeight: 54,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: colorTokens.grey5,
  },
})
