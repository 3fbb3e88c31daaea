import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {colorTokens, typography} from '@/Component/tokens'
import type {ScreenProps} from '@/core'
import {ListPlaceholder} from '../components/ListPlaceholder'
import {CoverPicture} from './components/CoverPicture'
import {fetchAnnouncementHook} from './requestHooks'

/** One notification in full. */
export function NotificationDetailScreen({navigation, route}: ScreenProps<{notificationId: string | number}>) {
  const [announcement, isFetching, hasFailed, errorMessage, , retry] = fetchAnnouncementHook(
    route.params.notificationId,
  )
  const {subject, created, content, coverImageUrl} = announcement

  return (
    <View style={styles.screen}>
      <Header leftIconButtonType={{onPress: navigation.goBack}} />
      {isFetching || hasFailed ? (
        <ListPlaceholder loading={isFetching} error={{errorMessage}} onRetry={() => void retry()} />
      ) : (
        <ScrollView contentContainerStyle={styles.page}>
          {coverImageUrl ? <CoverPicture address={coverImageUrl} /> : null}
          <Text role="heading" style={styles.subject}>
            {subject}
          </Text>
          <Text style={styles.created}>{created}</Text>
          <Text selectable style={typography.BodyLight}>
            {content}
          </Text>
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  page: {padding: 16, rowGap: 8},
  subject: typography.Large,
  created: {...typography.SmallLight, color: colorTokens.grey50, marginBottom: 8},
})
