import {useEffect} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {StyleSheet, Text, TextInput, View} from 'react-native'
import {useSpoken} from '@/Component/displayable'
import {ClearSVGIcon, SearchSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, placeholderColor, typography} from '@/Component/tokens'
import {useConversationChoice} from '../ConversationListContext'
import {conversationListMessages} from '../texts'

export function SearchBarFilter({onCancel}: {onCancel: () => void}) {
  const {searchText, setSearchText} = useConversationChoice()
  const {formatMessage} = useIntl()
  const spoken = useSpoken()
  const placeholder = formatMessage(conversationListMessages.searchBoxPlaceholder)
  // The next search begins with an empty field.
  useEffect(() => () => setSearchText(''), [setSearchText])

  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <SearchSVGIcon width={20} height={20} color={colorTokens.black} />
        <TextInput
          autoFocus
          autoCorrect={false}
          value={searchText}
          onChangeText={setSearchText}
          role="searchbox"
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={placeholderColor}
          underlineColorAndroid="transparent"
          returnKeyType="search"
          style={styles.input}
        />
        {searchText !== '' && (
          <Touchable aria-label={spoken('clear')} hitSlop={12} onPress={() => setSearchText('')}>
            <ClearSVGIcon width={20} height={20} color={colorTokens.grey} />
          </Touchable>
        )}
      </View>
      <Touchable hitSlop={12} onPress={onCancel}>
        <Text style={typography.BodyLight}><FormattedMessage {...conversationListMessages.cancel} /></Text>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 12},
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
