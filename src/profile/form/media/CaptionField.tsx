import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Textarea} from '@/Component/fields/Textarea'
import {typography} from '@/Component/tokens'

export type MediaKind = 'media' | 'license'

interface CaptionFieldProps {
  /** A licence has a name, a photo or video may have a description. */
  type: MediaKind
  value: string
  onChange: (text: string) => void
  disabled?: boolean
}

const MAX_CAPTION_LENGTH = 50
/** Low enough to leave room for the pictures on a small phone. */
const HEIGHT = 92

export const CaptionField = ({type, value, onChange, disabled}: CaptionFieldProps) => (
  <View style={styles.field}>
    <Textarea
      label={type === 'license' ? licenseLabel : mediaLabel}
      disabled={disabled}
      onChange={onChange}
      customTextareaHeight={HEIGHT}
      inputProps={{value, maxLength: MAX_CAPTION_LENGTH}}
    />
  </View>
)

const licenseLabel = <FormattedMessage id="profile.mediaForms.license" defaultMessage="證書" />
const mediaLabel = (
  <>
    <FormattedMessage id="profile.mediaForms.description" defaultMessage="描述" />{' '}
    <Text style={typography.SmallLight}>
      <FormattedMessage id="profile.mediaForms.optional" defaultMessage="(選填）" />
    </Text>
  </>
)

const styles = StyleSheet.create({field: {paddingTop: 18, paddingHorizontal: 16, paddingBottom: 16}})
