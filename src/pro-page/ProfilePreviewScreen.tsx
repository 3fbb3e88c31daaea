import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {colorTokens} from '@/Component/tokens'
import type {ScreenProps} from '@/core'
import type {ProfileId} from '@/profile'
import {DedivevEvuDetail} from './page/DedivevEvuDetail'

type ProfilePreviewScreenProps = ScreenProps<{
  profileId: ProfileId
  /** Which language version of the profile. */
  localeId?: string
}>

/** Shows pros their own profile as customers see it, published or not. */
export const ProfilePreviewScreen = ({navigation, route}: ProfilePreviewScreenProps) => (
  <View style={styles.screen}>
    <Header
      title={<FormattedMessage id="profilePreviewScreen.header" defaultMessage="預覽" />}
      leftIconButtonType={{type: 'close', onPress: navigation.goBack}}
    />
    <DedivevEvuDetail
      id={route.params.profileId}
      localeId={route.params.localeId}
      profileType="S"
      isPreview
      isProProfile
    />
  </View>
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
})
