import {useEffect, useEffectEvent} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {EntryLoading} from '@/Component/EntryLoading'
import {Header} from '@/Component/Header'
import {colorTokens, typography} from '@/Component/tokens'
import {triggerError, useAppDispatch, useQueryWithError} from '@/core'
import type {ErrorRecord, ScreenProps} from '@/core'
import {showAlert} from '@/platform/alert'
import {CoverPicture} from './components/CoverPicture'
import {getAnnouncement} from './requests'
import type {Announcement} from './requests'

/** One notification in full. */
export function NotificationDetailScreen({navigation, route}: ScreenProps<{notificationId: string | number}>) {
  const {notificationId} = route.params
  const {data, error, isLoading} = useQueryWithError<Announcement>(
    ['announcement', notificationId],
    () => getAnnouncement(notificationId),
    true,
    {gcTime: 0},
  )
  const {subject, created, content, coverImageUrl} = data
  useFailureNotice(error)

  return (
    <View style={styles.screen}>
      <Header leftIconButtonType={{onPress: navigation.goBack}} />
      {isLoading ? <EntryLoading size="small" fullscreen position="center" /> : (
        <ScrollView contentContainerStyle={styles.page}>
          {coverImageUrl ? <CoverPicture address={coverImageUrl} /> : null}
          <Text role="heading" style={styles.subject}>{subject}</Text>
          <Text style={styles.created}>{created}</Text>
          <Text selectable style={typography.BodyLight}>{content}</Text>
        </ScrollView>
      )}
    </View>
  )
}

/** The back end's reason is told twice, by the phone's dialog and the app's own. */
function useFailureNotice(error: ErrorRecord | null) {
  const dispatch = useAppDispatch()
  const tell = useEffectEvent(({errorMessage}: ErrorRecord) => {
    if (errorMessage === '') return
    if (errorMessage) showAlert('', errorMessage)
    dispatch(triggerError({errorMessage}))
  })
  useEffect(() => {
    if (error) tell(error)
  }, [error])
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  page: {padding: 16, rowGap: 8},
  subject: typography.Large,
  created: {...typography.SmallLight, color: colorTokens.grey50, marginBottom: 8},
})
