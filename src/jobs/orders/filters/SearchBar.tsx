import {Text} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {SearchField} from '@/Component/fields/SearchField'
import {useIsKeyboardUp} from '@/Component/hooks'
import {typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'

/** Texts of this length or more are ignored. */
const TOO_LONG = 300
/** Lets an open keyboard start closing before the search bar disappears. */
const CLOSE_DELAY_MS = 200

interface SearchBarProps {
  searchTerm: string
  /** With `isSubmitted`, the search starts at once. */
  onInputChanged: (text: string, isSubmitted: boolean) => void
  onConfirm: () => void
  dismiss: () => void
}

export function SearchBar({searchTerm, onInputChanged, onConfirm, dismiss}: SearchBarProps) {
  const {formatMessage} = useIntl()
  const isKeyboardShown = useIsKeyboardUp()

  const cancel = () => {
    keyboard.dismiss()
    if (isKeyboardShown) clock.after(CLOSE_DELAY_MS, dismiss)
    else dismiss()
  }
  return (
    <>
      <SearchField
        autoFocus
        enablesReturnKeyAutomatically
        maxLength={TOO_LONG}
        value={searchTerm}
        onChange={text => {
          if (text.length < TOO_LONG) onInputChanged(text, false)
        }}
        onClear={() => onInputChanged('', true)}
        onSubmitEditing={onConfirm}
        placeholder={formatMessage({id: 'search.placeholder', defaultMessage: '搜尋聯絡電話/單號/兌換碼'})}
      />
      <Touchable hitSlop={12} onPress={cancel}>
        <Text style={typography.BodyLight}>
          <FormattedMessage id="search.cancel" defaultMessage="取消" />
        </Text>
      </Touchable>
    </>
  )
}
