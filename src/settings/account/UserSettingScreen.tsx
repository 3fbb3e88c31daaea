import {useLayoutEffect} from 'react'
import {useIntl} from 'react-intl'
import {ScrollView, StyleSheet} from 'react-native'
import {colorTokens} from '@/Component/tokens'
import type {ScreenProps} from '@/core'
import {SettingsRow} from '../components/SettingsRow'

/** The menu of the pro's account: personal data, password, linked social accounts and account deletion. */
export function UserSettingScreen({navigation}: ScreenProps) {
  const {formatMessage} = useIntl()
  const title = formatMessage({id: 'settings.profile.navbarTitle', defaultMessage: '我的賬戶'})
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <SettingsRow id="settings.userPersonalInfo" defaultMessage="查看並編緝個人資料" opens="ProfileSettings" />
      <SettingsRow id="settings.changePassword" defaultMessage="修改密碼" opens="ChangePassword" />
      <SettingsRow id="settings.manageSocialMedia" defaultMessage="管理社交帳戶" opens="SocialMediaManagement" />
      <SettingsRow id="settings.deleteAccount" defaultMessage="移除帳戶" opens="DeleteAccountSelection" />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {paddingVertical: 8},
})
