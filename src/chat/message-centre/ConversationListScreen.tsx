import {useEffect, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {Header} from '@/Component/Header'
import {colorTokens} from '@/Component/tokens'
import {fetchProfiles, useAppDispatch} from '@/core'
import {ListResult} from './components/ListResult'
import {ProfileFilter} from './components/ProfileFilter'
import {SearchBarFilter} from './components/SearchBarFilter'
import {SearchResult} from './components/SearchResult'

/** The message centre: all conversations with customers, or a search among them. */
export function ConversationListScreen() {
  const dispatch = useAppDispatch()
  const [selectedProfileId, setSelectedProfileId] = useState('')
  /** Nothing while no search is open. */
  const [searchText, setSearchText] = useState<string>()
  useEffect(() => void dispatch(fetchProfiles()), [dispatch])

  return (
    <View style={styles.screen}>
      <Header hideBottomBorder title={<FormattedMessage id="conversationListScreen.header" defaultMessage="訊息中心" />} />
      {searchText === undefined ? (
        <>
          <ProfileFilter
            selectedProfileId={selectedProfileId}
            onChange={setSelectedProfileId}
            onSearchPress={() => setSearchText('')}
          />
          <ListResult profileId={selectedProfileId} />
        </>
      ) : (
        <>
          <SearchBarFilter searchText={searchText} onChange={setSearchText} onCancel={() => setSearchText(undefined)} />
          <SearchResult searchText={searchText} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
})
