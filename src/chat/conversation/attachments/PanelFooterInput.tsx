import {useState} from 'react'
import {useIntl} from 'react-intl'
import {StyleSheet, TextInput, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {SendSVGIcon} from '@/Component/icons'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'
import {chatComponentMessages} from '../texts'

interface PanelFooterInputProps {
  disabled?: boolean
  loading: boolean
  onSend: (caption: string) => void
}

/** The caption of what is about to be sent, and the button that sends both. */
export function PanelFooterInput({disabled, loading, onSend}: PanelFooterInputProps) {
  const commonLabel = useCommonLabel()
  const placeholder = useIntl().formatMessage(chatComponentMessages.inputPlaceholder)
  const [caption, setCaption] = useState('')
  const [, isKeyboardUp] = useKeyboardHeight()
  return (
    <View style={[styles.row, {paddingBottom: isKeyboardUp ? 8 : dimensions.safeAreaBottom || 8}]}>
      <TextInput
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={colorTokens.grey}
        value={caption}
        onChangeText={setCaption}
        style={styles.field}
      />
      <Touchable
        aria-label={commonLabel('send')}
        disabled={disabled || loading}
        onPress={() => onSend(caption)}
        style={styles.send}
      >
        {loading ? (
          <ProgressCircle size={24} />
        ) : (
          <SendSVGIcon width={24} height={24} color={disabled ? colorTokens.grey : appColors.main} />
        )}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingTop: 8,
    paddingHorizontal: 20,
    borderTopWidth: 1,
    borderTopColor: 'black',
  },
  field: {
    ...typography.SmallLight,
    flex: 1,
    minHeight: 34,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 18,
    color: colorTokens.white,
    backgroundColor: colorTokens.black,
  },
  send: {width: 36, height: 36, alignItems: 'center', justifyContent: 'center'},
})
