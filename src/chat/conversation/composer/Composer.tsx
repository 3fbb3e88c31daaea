import {useIntl} from 'react-intl'
import {StyleSheet, Text, TextInput, View} from 'react-native'
import {colorTokens, placeholderColor, typography} from '@/Component/tokens'
import {chatScreenMessages} from '../texts'

interface ComposerProps {
  /** By the bar that shows a recording. Screen readers then skip the field. */
  isCovered?: boolean
  text: string
  maxLength?: number
  onChange: (text: string) => void
  onFocus: () => void
  onBlur?: () => void
}

/** The text field for a message. It grows with its text, up to three lines. */
export function Composer({isCovered, text, maxLength, onChange, onFocus, onBlur}: ComposerProps) {
  const placeholder = useIntl().formatMessage(chatScreenMessages.inputPlaceholder)
  return (
    <View aria-hidden={isCovered} style={styles.pill}>
      <View style={styles.height}>
        {/* Invisible copy that gives the field the height of its text: in browsers it does not grow by itself. */}
        <Text aria-hidden style={styles.measure}>
          {text}
          {'\u200B'}
        </Text>
      </View>
      <TextInput
        multiline
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={placeholderColor}
        value={text}
        onChangeText={onChange}
        onFocus={onFocus}
        onBlur={onBlur}
        maxLength={maxLength}
        autoCapitalize="none"
        enablesReturnKeyAutomatically
        underlineColorAndroid="transparent"
        style={styles.field}
      />
    </View>
  )
}

const MARGIN_Y = 11
const MARGIN_X = 16

const styles = StyleSheet.create({
  pill: {
    flex: 1,
    minHeight: 44,
    paddingVertical: MARGIN_Y,
    paddingHorizontal: MARGIN_X,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 23,
    backgroundColor: colorTokens.white,
  },
  height: {maxHeight: 66, overflow: 'hidden'},
  measure: {...typography.BodyLight, opacity: 0, pointerEvents: 'none'},
  field: {
    ...StyleSheet.absoluteFill,
    ...typography.BodyLight,
    // Fills the whole pill, so that a press beside the text focuses it too. The margin is a border and not a padding,
    // to keep scrolled text out of it.
    borderWidth: MARGIN_Y,
    padding: 0,
    paddingHorizontal: MARGIN_X - MARGIN_Y,
    borderColor: 'transparent',
    textAlignVertical: 'top',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
})
