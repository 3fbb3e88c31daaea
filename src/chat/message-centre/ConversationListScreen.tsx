import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {colorTokens} from '@/Component/tokens'
import {FilterSection} from './components/FilterSection'
import {ListResult} from './components/ListResult'
import {SearchResult} from './components/SearchResult'
import {ConversationListProvider} from './ConversationListContext'
import {conversationListMessages} from './texts'

/** The message centre: all conversations with customers, or a search among them. */
export function ConversationListScreen() {
  const [searchBoxVisible, setSearchBoxVisible] = useState(false)
  return (
    <ConversationListProvider>
      <View style={styles.screen}>
        <Header hideBottomBorder title={<FormattedMessage {...conversationListMessages.header} />} />
        <FilterSection searchBoxVisible={searchBoxVisible} onSearchBoxToggle={setSearchBoxVisible} />
        {searchBoxVisible ? <SearchResult /> : <ListResult />}
      </View>
    </ConversationListProvider>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
})
