import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {PROFILE_GUIDE_URL, PROFILE_GUIDE_URL_EN} from '@/buildSettings'
import {Button} from '@/Component/buttons/Button'
import {CheckCircleSVGIcon, ErrorSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {navigationService, openAddress, triggerError, useAppDispatch, useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'

/** Says whether the pro's identity has been verified, which is necessary to get work, and what to do next. */
export function IdentityTipBar() {
  const status = useAppSelector(state => state.auth.user.realNameVerifyStatus)
  return status === 'APPROVED' ? <VerifiedBar /> : <UnverifiedBar />
}

const cannotOpen = (
  <FormattedMessage id="requestDetail.requestRequirement.phoneCallWarning" defaultMessage="無法打開連結。" />
)

function VerifiedBar() {
  const dispatch = useAppDispatch()
  const isChinese = useAppSelector(getLocaleDisplay).includes('zh')
  const openGuide = async () => {
    if (!(await openAddress(isChinese ? PROFILE_GUIDE_URL : PROFILE_GUIDE_URL_EN)))
      dispatch(triggerError({errorMessage: cannotOpen}))
  }
  return (
    <View style={[styles.bar, styles.verified]}>
      <CheckCircleSVGIcon width={20} height={20} color={appColors[15]} />
      <Text style={styles.text}>
        <FormattedMessage
          id="profileList.identityTipSuccessContent"
          defaultMessage="你的帳號已認證，完善檔案可提升接單成功率。想知道如何打造高聘用率的檔案？立即前往{linkText}學習撰寫高效檔案！"
          values={{
            linkText: (
              <Text key="link" role="link" onPress={() => void openGuide()} style={styles.link}>
                <FormattedMessage id="profileList.identityTipProSupportCenter" defaultMessage="專家支援中心" />
              </Text>
            ),
          }}
        />
      </Text>
    </View>
  )
}

const UnverifiedBar = () => (
  <View style={[styles.bar, styles.unverified]}>
    <ErrorSVGIcon width={20} height={20} color={colorTokens.white} />
    <Text style={[styles.text, styles.onRed]}>
      <FormattedMessage id="profileList.identityTipErrorContent" defaultMessage="驗證帳戶後即可開始接工作。" />
    </Text>
    <Button
      size="tiny"
      color="white"
      customLabelColor={colorTokens.error}
      onPress={() => navigationService.navigate({routeName: 'ProfileVerifyID'})}
      label={<FormattedMessage id="profileList.verifyNow" defaultMessage="立即驗證" />}
    />
  </View>
)

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center', columnGap: 8, paddingVertical: 8, paddingHorizontal: 16},
  verified: {alignItems: 'flex-start', backgroundColor: appColors[5]},
  unverified: {backgroundColor: colorTokens.error},
  text: {...typography.SmallLight, flex: 1},
  onRed: {color: colorTokens.white},
  link: {...typography.Small, textDecorationLine: 'underline'},
})
