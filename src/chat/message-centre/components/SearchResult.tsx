import type {FlashListProps} from '@shopify/flash-list'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {FlashList} from '@/Component/lists/FlashList'
import {EmptySearchPicture} from '@/Component/pictures/pictures'
import {Touchable} from '@/Component/buttons/Touchable'
import {typography} from '@/Component/tokens'
import {ListPlaceholder} from '../../components/ListPlaceholder'
import {useConversationFilters} from '../ConversationListContext'
import {openChat} from '../openChat'
import {useConversationSearch} from '../queries'
import type {Conversation} from '../requests'
import {conversationListMessages} from '../texts'
import {useDebouncedEffect} from '../useDebouncedEffect'
import {Portrait} from './Portrait'

/** The conversations whose customer or service matches the search text, or all of them without one. */
export function SearchResult() {
  const {searchText} = useConversationFilters()
  const {conversations, isPending, error, refetch, fetchMore} = useConversationSearch(searchText)
  const search = () => void refetch()
  useDebouncedEffect(searchText, search)

  if (isPending)
    return (
      <View style={styles.loading}>
        <EllipsisLoading />
      </View>
    )
  return (
    <FlashList
      data={conversations}
      renderItem={renderItem}
      keyExtractor={({conversationId}) => String(conversationId)}
      onEndReached={fetchMore}
      onEndReachedThreshold={0.3}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      ListEmptyComponent={
        searchText || error ? (
          <ListPlaceholder
            picture={<EmptySearchPicture />}
            text={<FormattedMessage {...conversationListMessages.noSearchResult} />}
            error={error}
            onRetry={search}
          />
        ) : null
      }
    />
  )
}

const renderItem: FlashListProps<Conversation>['renderItem'] = ({item}) => <ResultItem conversation={item} />

const ResultItem = ({conversation}: {conversation: Conversation}) => (
  <Touchable onPress={() => openChat(conversation)} style={styles.row}>
    <Portrait src={conversation.partnerLogoUrl} size={44} />
    <Text numberOfLines={1} style={styles.name}>
      {conversation.partnerName}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  loading: {flex: 1, alignItems: 'center', paddingTop: 96},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 8},
  name: {...typography.BodyTitle, flex: 1},
})
