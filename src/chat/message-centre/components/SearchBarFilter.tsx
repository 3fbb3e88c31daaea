import {useEffect} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {SearchField} from '@/Component/fields/SearchField'
import {useBackPress} from '@/Component/hooks'
import {colorTokens, typography} from '@/Component/tokens'
import {useConversationFilters} from '../ConversationListContext'
import {conversationListMessages} from '../texts'

export function SearchBarFilter({onCancel}: {onCancel: () => void}) {
  const {searchText, setSearchText} = useConversationFilters()
  const {formatMessage} = useIntl()
  useBackPress(onCancel)
  // The next search begins with an empty field.
  useEffect(() => () => setSearchText(''), [setSearchText])

  return (
    <View style={styles.row}>
      <SearchField
        autoFocus
        value={searchText}
        onChange={setSearchText}
        onClear={() => setSearchText('')}
        placeholder={formatMessage(conversationListMessages.searchBoxPlaceholder)}
        iconColor={colorTokens.black}
      />
      <Touchable hitSlop={12} onPress={onCancel}>
        <Text style={typography.BodyLight}>
          <FormattedMessage {...conversationListMessages.cancel} />
        </Text>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 12},
})
