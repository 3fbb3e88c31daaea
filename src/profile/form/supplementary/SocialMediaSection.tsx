import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {useFormField} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import type {Validator} from '@/Component/fields/validators'
import {RenderSection} from './RenderSection'
import {validUrl} from './validUrl'

export function SocialMediaSection() {
  return (
    <RenderSection
      isLastSection
      header={<FormattedMessage id="profile.supplementaryInfo.socialMediaSection.header" defaultMessage="社交媒體" />}
      description={
        <FormattedMessage
          id="profile.supplementaryInfo.socialMediaSection.description"
          defaultMessage="提供你的社交媒體讓客戶多方面了解你。"
        />
      }
    >
      <View style={styles.fields}>
        <UrlFields validate={validUrl} />
      </View>
    </RenderSection>
  )
}

/** Fields for the URLs of the pro's website and social media pages. */
export const UrlFields = ({validate}: {validate: Validator}) => (
  <View style={styles.column}>
    <UrlField
      name="website"
      validate={validate}
      label={<FormattedMessage id="profile.supplementaryInfo.socialMediaSection.website" defaultMessage="公司網址" />}
    />
    <UrlField name="fbUrl" label="Facebook" validate={validate} />
    <UrlField name="instagramUrl" label="Instagram" validate={validate} />
    <UrlField name="linkedinUrl" label="Linkedin" validate={validate} />
  </View>
)

const inputProps = {inputMode: 'url', autoCorrect: false, autoCapitalize: 'none'} as const

function UrlField({name, label, validate}: {name: string; label: Displayable; validate: Validator}) {
  const {input, meta} = useFormField(name, {validate})
  return <TextInputControl input={input} meta={meta} label={label} inputProps={inputProps} />
}

const styles = StyleSheet.create({fields: {marginTop: 12}, column: {rowGap: 16}})
