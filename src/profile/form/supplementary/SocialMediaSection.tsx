import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {useFormField} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {RenderSection} from './RenderSection'
import {validUrl} from './validUrl'

export function SocialMediaSection() {
  return (
    <RenderSection isLastSection
      header={<FormattedMessage id="profile.supplementaryInfo.socialMediaSection.header" defaultMessage="社交媒體" />}
      description={(
        <FormattedMessage id="profile.supplementaryInfo.socialMediaSection.description"
          defaultMessage="提供你的社交媒體讓客戶多方面了解你。" />
      )}>
      <View style={styles.column}>
        <AddressField name="website"
          label={<FormattedMessage id="profile.supplementaryInfo.socialMediaSection.website" defaultMessage="公司網址" />} />
        <AddressField name="fbUrl" label="Facebook" />
        <AddressField name="instagramUrl" label="Instagram" />
        <AddressField name="linkedinUrl" label="Linkedin" />
      </View>
    </RenderSection>
  )
}

const inputProps = {inputMode: 'url', autoCorrect: false} as const

function AddressField({name, label}: {name: string; label: Displayable}) {
  const {input, meta} = useFormField(name, {validate: validUrl})
  return <TextInputControl input={input} meta={meta} label={label} inputProps={inputProps} />
}

const styles = StyleSheet.create({column: {marginTop: 12, rowGap: 16}})
