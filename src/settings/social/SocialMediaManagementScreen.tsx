import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FBLoginButton, LineLoginButton} from '@/auth'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {useCommonLabel} from '@/Component/displayable'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {getUser, useAppSelector, usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {device} from '@/platform/device'
import {providers} from '@/platform/sign-in'
import {ConnectButton, SocialRow} from './SocialRow'
import {useBinding} from './useBinding'

/** The social accounts that the pro has linked or can link. A link cannot be removed. */
export function SocialMediaManagementScreen({navigation}: ScreenProps) {
  const {fbId, lineId} = useAppSelector(getUser)
  const {canBind, hasFailed, retry, bindFacebook, bindLine} = useBinding()
  const commonLabel = useCommonLabel()
  usePageView('Social Media Management', 'Generic')
  return (
    <View style={styles.screen}>
      <Header
        flexNum={{center: 6, right: WIDTH < 360 ? 0.5 : 1}}
        titleStyle={WIDTH < 360 && typography.BodyTitle}
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="socialMediaConnectScreen.header" defaultMessage="管理社交帳戶" />}
      />
      <ScrollView>
        {device.os === 'ios' && (
          <SocialRow name="Apple ID">
            <ConnectButton name="Apple ID" disabled />
          </SocialRow>
        )}
        <SocialRow id={fbId} name="Facebook">
          <FBLoginButton onAuthenticated={bindFacebook}>
            <ConnectButton name="Facebook" disabled={!canBind || !providers.isAvailable('facebook')} />
          </FBLoginButton>
        </SocialRow>
        <SocialRow id={lineId} name="Line">
          <LineLoginButton onAuthenticated={bindLine}>
            <ConnectButton name="Line" disabled={!canBind || !providers.isAvailable('line')} />
          </LineLoginButton>
        </SocialRow>
        {hasFailed && (
          <Button
            color="appColor"
            containerStyle={styles.retry}
            label={commonLabel('retry')}
            onPress={retry}
            size="small"
          />
        )}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  retry: {alignSelf: 'center', marginTop: 24},
})
