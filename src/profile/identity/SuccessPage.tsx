import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {InfoSVGIcon} from '@/Component/icons'
import {colorTokens, dimensions, typography} from '@/Component/tokens'

/** Says that the documents are being checked, or that the pro has been verified. */
export const SuccessPage = memo(function SuccessPage({type}: {type: 'verifying' | 'verified'}) {
  return (
    <View style={styles.page}>
      <InfoSVGIcon width={60} height={60} />
      <Text role="heading" style={styles.title}>
        {type === 'verifying' ? (
          <FormattedMessage id="profile.idVerification.idVerifying" defaultMessage="等待身份驗證" />
        ) : (
          <FormattedMessage id="profile.idVerification.idUploadSuccess" defaultMessage="已通過驗證" />
        )}
      </Text>
      <Text style={styles.text}>
        {type === 'verifying' ? (
          <FormattedMessage
            id="profile.idVerification.idVerifyingContent"
            defaultMessage="你已成功上傳文件！身份驗證一般需時1至2個工作天，請耐心等候。"
          />
        ) : (
          <FormattedMessage
            id="profile.idVerification.idUploadSuccessContent"
            defaultMessage="如有任何更改，請電郵至："
          />
        )}
      </Text>
    </View>
  )
})

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', paddingTop: 96 + dimensions.statusBarHeight, paddingHorizontal: 32, rowGap: 16},
  title: {...typography.Title2, textAlign: 'center'},
  text: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
