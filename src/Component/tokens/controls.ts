import {StyleSheet} from 'react-native'
import {colorsV1, colorTokens} from './colors'
import {shadow} from './metrics'
import {typography, typographyV1} from './type'

/** Theme of the Material-style controls. */
export const appTheme = {
  primary: {main: colorsV1.primarySupplierColor},
  secondary: {main: colorsV1.secondaryConsumerColor},
  textColor: {disabled: colorsV1.disabled},
  button: {borderRadius: 8, paddingVertical: 8, paddingHorizontal: 16},
  buttonText: {...typographyV1.Button},
  sheetBottomContainer: {borderTopLeftRadius: 16, borderTopRightRadius: 16},
  switch: {
    track: '#CAEBED',
    disabled: {on: {thumb: '#AFE3E5', track: '#EBF7F8'}, off: {thumb: '#C9C9C9', track: '#E1E1E1'}},
  },
} as const

export const DISABLE_COLOR = colorTokens.grey
export const placeholderColor = DISABLE_COLOR

/** Shared by text fields, text areas, dropdowns and similar controls. */
export const inputStyles = StyleSheet.create({
  label: {...typography.BodyRegular, marginBottom: 4},
  subLabel: {...typography.BodyRegular, color: colorTokens.grey, marginBottom: 4},
  optionItemContainer: {
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: colorTokens.white,
    borderRadius: 23,
    overflow: 'hidden',
  },
  optionTextareaInput: {...typography.BodyLight, minHeight: 50, margin: 0, padding: 0},
  disabledContainer: {borderColor: 'transparent', backgroundColor: colorTokens.grey5},
  disabledLabel: {color: DISABLE_COLOR},
  disabledIcon: {tintColor: DISABLE_COLOR},
  errorContainer: {borderColor: colorTokens.error},
  errorText: {...typography.Small, color: colorTokens.error, marginTop: 4},
  assistiveRow: {flexDirection: 'row', columnGap: 8, marginTop: 4},
  assistiveText: {...typographyV1.Caption, color: colorTokens.grey50, flex: 1},
  textLength: {...typographyV1.Caption, color: colorTokens.grey50, textAlign: 'right'},
  focused: {...shadow.buttonShadow, borderRadius: 23, backgroundColor: colorTokens.white},
})
