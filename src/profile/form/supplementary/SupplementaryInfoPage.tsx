import {ScrollView, StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useFormField} from '@/Component/fields/formFields'
import {colorTokens, typography} from '@/Component/tokens'
import type {ProfileLicense} from '../../requests'
import {InputPageFooter} from '../bars/InputPageFooter'
import {useMissingFieldErrors} from '../useMissingFieldErrors'
import {LicenseSection} from './LicenseSection'
import {OpenTimeSection} from './OpenTimeSection'
import {PromotionPlanSection} from './PromotionPlanSection'
import {SocialMediaSection} from './SocialMediaSection'
import {ToConsumerSection} from './ToConsumerSection'

/** The wizard's last page of fields; none of them has to be filled in. */
export function SupplementaryInfoPage() {
  useMissingFieldErrors()
  return (
    <>
      <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
        <Text style={styles.description}>
          <FormattedMessage
            id="createProfile.supplementaryInfoPage.supplementaryInfoDescription"
            defaultMessage="以下是選填資料，您亦可選擇建立檔案後補上。完整度高的檔案跟資訊的豐富性會增加接訂單的機會啊！"
          />
        </Text>
        <ToConsumerSection />
        <OpenTimeSection />
        <PromotionPlanSection />
        <Licenses />
        <SocialMediaSection />
      </ScrollView>
      <InputPageFooter />
    </>
  )
}

function Licenses() {
  const {input} = useFormField<ProfileLicense[]>('profileLicenses')
  return <LicenseSection input={input} sectionType="create" />
}

const styles = StyleSheet.create({
  page: {flex: 1},
  description: {...typography.SmallLight, color: colorTokens.grey, marginTop: 16, marginHorizontal: 16},
})
