import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {colorTokens, primaryColor, typography} from '@/Component/tokens'
import {NotificationSVGIcon, StampSVGIcon, VerifyingSVGIcon} from './pictures'

/** The benefits of a listed profile. */
export function PlanDetails() {
  return (
    <View style={styles.plan}>
      <Text role="heading" style={typography.BodyBold}>
        <FormattedMessage id="createProfile.tncConfirmModal.planDetail" defaultMessage="計劃詳情" />
      </Text>
      <View style={styles.box}>
        <Text style={typography.SmallLight}>
          <FormattedMessage
            id="createProfile.tncConfirmModal.featureContent"
            defaultMessage="免費體驗全新服務平台配對功能，一鍵連繫多個客戶"
          />
        </Text>
        <View style={styles.features}>
          <Feature
            icon={<StampSVGIcon />}
            title={<FormattedMessage id="createProfile.tncConfirmModal.feature1Title" defaultMessage="專家檔案上架" />}
          >
            <FormattedMessage
              id="createProfile.tncConfirmModal.feature1Content"
              defaultMessage="經過審批免費將檔案上架吸引客戶直接與你商談服務"
            />
          </Feature>
          <Feature
            icon={<VerifyingSVGIcon />}
            title={
              <FormattedMessage id="createProfile.tncConfirmModal.feature2Title" defaultMessage="免費上架多個服務" />
            }
          >
            <FormattedMessage
              id="createProfile.tncConfirmModal.feature2Content"
              defaultMessage="免費創建多個服務，經審批後上架吸引更多客戶"
            />
          </Feature>
          <Feature
            icon={<NotificationSVGIcon />}
            title={<FormattedMessage id="createProfile.tncConfirmModal.feature3Title" defaultMessage="客戶報價功能" />}
          >
            <FormattedMessage
              id="createProfile.tncConfirmModal.feature3Content"
              defaultMessage="即時獲取服務需求通知，可使用金幣發出服務報價與客戶直接連繫"
            />
          </Feature>
          <Feature
            icon={<StampSVGIcon />}
            title={
              <FormattedMessage id="createProfile.tncConfirmModal.feature4Title" defaultMessage="優惠的平台服務費" />
            }
          >
            <FormattedMessage
              id="createProfile.tncConfirmModal.feature4Content"
              defaultMessage="平台為你預先收取客戶付款，並在每月底扣除15%平台服務費後經銀行轉賬至指定銀行戶口"
            />
          </Feature>
        </View>
      </View>
    </View>
  )
}

const Feature = ({icon, title, children}: {icon: ReactNode; title: ReactNode; children: ReactNode}) => (
  <View style={styles.feature}>
    <View style={styles.head}>
      {icon}
      <Text style={styles.title}>{title}</Text>
    </View>
    <Text style={styles.text}>{children}</Text>
  </View>
)

const styles = StyleSheet.create({
  plan: {rowGap: 8},
  box: {
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    backgroundColor: colorTokens.grey5,
    padding: 12,
    rowGap: 16,
  },
  features: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 16},
  feature: {width: '48%', rowGap: 4},
  head: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  title: {...typography.Small, color: primaryColor, flex: 1},
  text: {...typography.Tiny, color: colorTokens.grey50},
})
