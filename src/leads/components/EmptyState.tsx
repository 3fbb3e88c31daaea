import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, HEIGHT, typography} from '@/Component/tokens'
import {navigationService, useAppSelector} from '@/core'
import {selectHasProfile} from '../selectors'
import {SentRequestPicture} from './pictures'

const openProfiles = () => navigationService.navigate({routeName: 'ProfileList'})

/** Shown when there are no leads. It points to the profile, since a good one attracts customers. */
export function EmptyState() {
  const hasProfile = useAppSelector(selectHasProfile)
  return (
    <View style={styles.container}>
      <SentRequestPicture />
      <Text style={styles.title}>
        <FormattedMessage
          id="supplier.requestList.emptyListPlaceholder.request.title"
          defaultMessage="客戶需求很快就到"
        />
      </Text>
      <Text style={styles.subtitle}>
        {hasProfile ? (
          <FormattedMessage
            id="supplier.requestList.emptyListPlaceholder.request.emptyRequestSubtitleVerTwo"
            defaultMessage={'完善個人檔案吸引更多客戶，\n增加被聘用的機會。'}
          />
        ) : (
          <FormattedMessage
            id="supplier.requestList.emptyListPlaceholder.request.subtitle"
            defaultMessage="建立出色的個人檔案以吸引更多客戶"
          />
        )}
      </Text>
      <Button
        size="small"
        color="appColor"
        label={
          hasProfile ? (
            <FormattedMessage id="supplier.requestList.editProfile" defaultMessage="編輯專家檔案" />
          ) : (
            <FormattedMessage id="supplier.requestList.createFirstProfile" defaultMessage="建立第一個檔案" />
          )
        }
        onPress={openProfiles}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  // The notices above leave little room on a short phone, and the button should be visible without scrolling.
  container: {alignItems: 'center', paddingHorizontal: 32, paddingTop: HEIGHT < 700 ? 0 : 72, paddingBottom: 32},
  title: {...typography.Large, marginTop: 16, textAlign: 'center'},
  subtitle: {...typography.BodyLight, color: colorTokens.grey50, marginTop: 8, marginBottom: 24, textAlign: 'center'},
})
