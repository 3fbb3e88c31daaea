import {StyleSheet, Text, TextInput, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {CrossSVGIcon, SearchSVGIcon} from '@/Component/icons'
import {colorTokens, placeholderColor, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {useKeyboardShown} from '../useKeyboardShown'

/** A longer text is not taken. */
const TOO_LONG = 300
/** The keyboard is on its way down by then. */
const KEYBOARD_LEAVES = 200

interface SearchBarProps {
  searchTerm: string
  /** `isSubmitted`: search for it at once. */
  onInputChanged: (text: string, isSubmitted: boolean) => void
  onConfirm: () => void
  dismiss: () => void
}

export function SearchBar({searchTerm, onInputChanged, onConfirm, dismiss}: SearchBarProps) {
  const {formatMessage} = useIntl()
  const spoken = useSpoken()
  const isKeyboardShown = useKeyboardShown()
  const placeholder = formatMessage({id: 'search.placeholder', defaultMessage: '搜尋聯絡電話/單號/兌換碼'})

  const cancel = () => {
    keyboard.dismiss()
    if (isKeyboardShown) clock.after(KEYBOARD_LEAVES, dismiss)
    else dismiss()
  }
  return (
    <>
      <View style={styles.field}>
        <SearchSVGIcon width={20} height={20} color={colorTokens.vakoGreen10} />
        <TextInput
          autoFocus
          autoCorrect={false}
          enablesReturnKeyAutomatically
          maxLength={TOO_LONG}
          value={searchTerm}
          onChangeText={text => {
            if (text.length < TOO_LONG) onInputChanged(text, false)
          }}
          onSubmitEditing={onConfirm}
          role="searchbox"
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={placeholderColor}
          underlineColorAndroid="transparent"
          returnKeyType="search"
          style={styles.input}
        />
        {searchTerm !== '' && (
          <Touchable aria-label={spoken('clear')} hitSlop={12} onPress={() => onInputChanged('', true)}>
            <CrossSVGIcon width={20} height={20} color={colorTokens.grey} />
          </Touchable>
        )}
      </View>
      <Touchable hitSlop={12} onPress={cancel}>
        <Text style={typography.BodyLight}><FormattedMessage id="search.cancel" defaultMessage="取消" /></Text>
      </Touchable>
    </>
  )
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    height: 46,
    paddingHorizontal: 12,
    borderRadius: 23,
    backgroundColor: colorTokens.grey5,
  },
  input: {...typography.BodyLight, flex: 1, minWidth: 0, padding: 0},
})
