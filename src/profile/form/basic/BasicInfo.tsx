import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {shownError} from '@/Component/fields/binding'
import {useFormField} from '@/Component/fields/formFields'
import {FieldNotes} from '@/Component/fields/Textarea'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {colorTokens, typography} from '@/Component/tokens'
import {IntroductionSection} from './IntroductionSection'
import {RenderSection} from './RenderSection'
import {ServiceDetailSection} from './ServiceDetailSection'
import {ToStoreSection} from './ToStoreSection'
import {isValidYear, required, serviceDetailRequired} from './validators'

const MAX_NAME_LENGTH = 15
const YEAR_DIGITS = 4

/** The fields of a profile's basic information. Only the address may stay empty. */
export function BasicInfo({categoryLabel}: {categoryLabel?: string}) {
  return (
    <View style={styles.fields}>
      <ProfileNameField />
      <IntroductionField categoryLabel={categoryLabel} />
      <ServiceDetailField />
      <OpenYearField />
      <ToStoreField />
    </View>
  )
}

export function ProfileNameField() {
  const {formatMessage} = useIntl()
  const {input, meta} = useFormField('profileName', {validate: required})
  const name = formatMessage({id: 'profile.basicInfo.profileName', defaultMessage: '專家或公司名稱'})
  return (
    <RenderSection
      header={name}
      description={
        <FormattedMessage
          id="profile.basicInfo.profileNameDescription"
          defaultMessage="你的檔案將顯示於平台，方便用戶找到你，僅展示與服務相關的資訊，請放心。"
        />
      }
    >
      <View style={styles.control}>
        <TextInputControl
          input={input}
          meta={meta}
          showTextLength
          inputProps={{
            maxLength: MAX_NAME_LENGTH,
            'aria-label': name,
            placeholder: formatMessage({
              id: 'profile.basicInfo.profileNamePlaceholder',
              defaultMessage: '請輸入Google上可搜尋到的名稱',
            }),
          }}
        />
      </View>
    </RenderSection>
  )
}

export function IntroductionField({categoryLabel}: {categoryLabel?: string}) {
  const {input, meta} = useFormField('description', {validate: required})
  return (
    <RenderSection
      header={<FormattedMessage id="profile.basicInfo.selfIntroduction" defaultMessage="自我介紹" />}
      description={
        <FormattedMessage
          id="profile.basicInfo.selfIntroductionDescription"
          defaultMessage="以友善的問候開場，給人留下好印象！接著簡單介紹你的專業資格和服務經驗，並分享成功案例，讓用戶更信任你的能力和價值。"
        />
      }
    >
      <View style={styles.control}>
        <IntroductionSection input={input} categoryLabel={categoryLabel} />
        <FieldNotes error={shownError(meta)} />
      </View>
    </RenderSection>
  )
}

export function ServiceDetailField() {
  const {input, meta} = useFormField<string[]>('serviceDetail', {validate: serviceDetailRequired})
  return (
    <RenderSection
      header={<FormattedMessage id="profile.basicInfo.serviceDetail" defaultMessage="服務明細" />}
      description={
        <FormattedMessage
          id="profile.basicInfo.serviceDetailDescription"
          defaultMessage="向客戶介紹服務細節；這內容將會顯示於日後報價中，請填寫能概括大部分服務場景的內容。"
        />
      }
    >
      <Text style={styles.tip}>
        <FormattedMessage id="profile.basicInfo.serviceDetailInputLengthTip" defaultMessage="每個細項最多50字" />
      </Text>
      <ServiceDetailSection input={input as never} meta={meta} />
    </RenderSection>
  )
}

export function OpenYearField() {
  const {formatMessage} = useIntl()
  const {input, meta} = useFormField('openYear', {validate: isValidYear})
  const name = formatMessage({id: 'profile.basicInfo.experience', defaultMessage: '經驗'})
  return (
    <RenderSection
      header={name}
      description={
        <FormattedMessage
          id="profile.basicInfo.experienceDescription"
          defaultMessage="請填寫你開始提供此服務的年份，若以公司名義提供，也可填寫公司成立年份。請確保年份與相關證書一致，提升客戶信任感。"
        />
      }
    >
      <View style={styles.control}>
        <TextInputControl
          input={input}
          meta={meta}
          inputProps={{maxLength: YEAR_DIGITS, keyboardType: 'number-pad', 'aria-label': name}}
        />
      </View>
    </RenderSection>
  )
}

export function ToStoreField() {
  return (
    <RenderSection
      header={<FormattedMessage id="profile.basicInfo.storeAddress" defaultMessage="門市地址" />}
      description={
        <FormattedMessage
          id="profile.basicInfo.storeAddressDescription"
          defaultMessage="請填寫公司地址，如私人地址可不用填寫"
        />
      }
    >
      <View style={styles.control}>
        <ToStoreSection />
      </View>
    </RenderSection>
  )
}

const styles = StyleSheet.create({
  fields: {rowGap: 24},
  control: {marginTop: 4},
  tip: {...typography.SmallLight, color: colorTokens.grey, marginVertical: 4},
})
