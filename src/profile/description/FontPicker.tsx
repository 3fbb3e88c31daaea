import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, commonStyles, dimensions} from '@/Component/tokens'
import type {EditorState, Format} from '@/platform/rich-text'

/** "Body" is the default font, so it has no format. */
export const fonts = [
  {label: 'Heading', format: 'headline3', fontSize: 20, lineHeight: 28, fontWeight: '600', letterSpacing: 0.15},
  {label: 'Subtitle', format: 'headline4', fontSize: 16, lineHeight: 24, fontWeight: '600', letterSpacing: 0.15},
  {label: 'Body', format: undefined, fontSize: 16, lineHeight: 24, letterSpacing: 0.5},
  {label: 'Caption', format: 'caption', fontSize: 12, lineHeight: 16, letterSpacing: 0.4},
] as const

export const fontAt = (state: EditorState | undefined) =>
  fonts.find(({format}) => format && state?.active.includes(format)) ?? fonts[2]

interface FontPickerProps {
  onPick: (format: Format | undefined) => void
}

/** Shown in place of the keyboard. */
export function FontPicker({onPick}: FontPickerProps) {
  return (
    <View style={styles.panel}>
      {fonts.map(({label, format, ...textStyle}) => (
        <Touchable key={label} onPress={() => onPick(format)} style={styles.row}>
          <Text style={[commonStyles, textStyle]}>{label}</Text>
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {padding: 16, rowGap: 16, paddingBottom: dimensions.screenSafeAreaBottom, backgroundColor: colorTokens.white},
  row: {paddingBottom: 8, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
})
