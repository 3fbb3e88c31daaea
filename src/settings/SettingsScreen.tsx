import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {CURRENT_ENV, LIVE_CHAT_URL, MAKER_WEB_HOST} from '@/buildSettings'
import {Button} from '@/Component/buttons/Button'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {
  getIsAuthenticated,
  logout,
  navigationService,
  openAddress,
  requestAppEvent,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {device} from '@/platform/device'
import {AccountHeader} from './components/AccountHeader'
import {AccountRows} from './components/AccountRows'
import {JoinBox} from './components/JoinBox'
import {SettingsRow} from './components/SettingsRow'
import {VersionText} from './components/VersionText'
import {rateApp} from './rateApp'

/** The back end's code for a press on "rate this app". */
const RATE_APP_EVENT = 'AR'

/** The account tab. If nobody is signed in, it offers to sign up or sign in. */
export function Settings() {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const userType = useAppSelector(state => state.app.userType)
  const locale = useAppSelector(getLocaleDisplay)

  const rate = () => {
    rateApp()
    dispatch(requestAppEvent(RATE_APP_EVENT, {}, true))
  }

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      {isSignedIn ? <AccountHeader /> : <JoinBox />}

      <SectionTitle>
        <FormattedMessage id="setting.settingSection.header" defaultMessage="設定" />
      </SectionTitle>
      {isSignedIn && <AccountRows />}
      <SettingsRow id="setting.changeLocale.label" defaultMessage="更改語言" opens="LocaleSelect" />

      <SectionTitle>
        <FormattedMessage id="setting.otherSection.header" defaultMessage="其他" />
      </SectionTitle>
      <SettingsRow id="common.settings.feedback" defaultMessage="聯絡我們" onPress={() => openAddress(LIVE_CHAT_URL)} />
      <SettingsRow id="settings.rateApp" defaultMessage="應用程式評分" onPress={rate} />
      {device.os === 'android' && <SettingsRow id="settings.faq" defaultMessage="支援及教學中心" opens="FaqPage" />}
      <SettingsRow
        id="settings.terms"
        defaultMessage="條款及細則"
        onPress={() => openAddress(`${MAKER_WEB_HOST}/${locale}/terms`)}
      />
      {CURRENT_ENV !== 'release' && (
        <SettingsRowItem
          farRightIcon
          leftText="Developer Option"
          onPress={() => navigationService.navigate({routeName: 'DevOption'})}
        />
      )}

      {isSignedIn && (
        <Button
          color="appColor"
          containerStyle={styles.logout}
          label={<FormattedMessage id="common.settings.logout" defaultMessage="登出" />}
          onPress={() => dispatch(logout(userType))}
        />
      )}
      <VersionText />
    </ScrollView>
  )
}

const SectionTitle = ({children}: {children: ReactNode}) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {paddingTop: dimensions.statusBarHeight, paddingBottom: 24},
  title: {...typography.Large, marginTop: 24, marginBottom: 8, marginHorizontal: 16},
  logout: {marginTop: 32, marginHorizontal: 16},
})
