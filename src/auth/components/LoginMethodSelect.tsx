import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {InboxSVGIcon, TelephoneSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {providerLabelStyle} from './ProviderButtons'
import {offersProviders, SocialMediaLogin} from './SocialMediaLogin'

interface LoginMethodSelectProps {
  onEmailLoginPress: () => void
  onPhoneLoginPress: () => void
  onRegisterSuccess: () => void
  containerStyle?: StyleProp<ViewStyle>
}

export function LoginMethodSelect(props: LoginMethodSelectProps) {
  return (
    <View style={props.containerStyle}>
      {offersProviders && (
        <>
          <Text style={styles.tip}>
            <FormattedMessage
              defaultMessage="可使用第三方帳戶快速登入"
              id="componentV2.loginMethodSelect.thirdPartyMethodTip"
            />
          </Text>
          <SocialMediaLogin onRegisterSuccess={props.onRegisterSuccess} />
          <View style={styles.separator}>
            <View style={styles.line} />
            <Text style={typography.SmallLight}>
              <FormattedMessage
                defaultMessage="或使用其他方式"
                id="componentV2.loginMethodSelect.useEmailAndPhoneLogin"
              />
            </Text>
            <View style={styles.line} />
          </View>
        </>
      )}
      <View style={styles.methods}>
        <MethodButton
          icon={<InboxSVGIcon height={20} width={20} />}
          label={<FormattedMessage defaultMessage="電郵" id="componentV2.loginMethodSelect.loginByEmail" />}
          onPress={props.onEmailLoginPress}
        />
        <MethodButton
          icon={<TelephoneSVGIcon height={20} width={20} />}
          label={<FormattedMessage defaultMessage="電話" id="componentV2.loginMethodSelect.loginByPhone" />}
          onPress={props.onPhoneLoginPress}
        />
      </View>
    </View>
  )
}

function MethodButton({icon, ...button}: {icon: ReactElement; label: ReactElement; onPress: () => void}) {
  return (
    <View>
      <Button {...button} variant="outlined" customFontStyle={providerLabelStyle} />
      <View pointerEvents="none" style={styles.icon}>
        {icon}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  tip: {...typography.SmallLight, color: colorTokens.grey, textAlign: 'center', marginBottom: 16},
  separator: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginVertical: 24},
  line: {flex: 1, height: 1, backgroundColor: colorTokens.grey10},
  methods: {rowGap: 8},
  icon: {position: 'absolute', left: 16, top: 14},
})
