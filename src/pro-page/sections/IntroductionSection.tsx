import {useMemo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {DescriptionWithMedia} from '@/Component/texts/DescriptionWithMedia'
import {typography} from '@/Component/tokens'
import type {SupplierProfile} from '@/profile'
import type {ProfileType} from '../requests'
import {CopyButton} from './CopyButton'
import {MedalList} from './MedalList'
import {Section} from './Section'
import {sectionStyles} from './styles'

interface IntroductionSectionProps extends Pick<
  SupplierProfile,
  'description' | 'descriptionFormat' | 'shortId' | 'medals'
> {
  profileType: ProfileType
}

export function IntroductionSection(props: IntroductionSectionProps) {
  const {description, descriptionFormat = 'TEXT', shortId, medals, profileType} = props
  const blocks = useMemo(() => [{type: descriptionFormat, value: description}], [descriptionFormat, description])
  const hasIntroduction = Boolean(description || (profileType === 'T' && shortId))
  const medalList = medals?.length ? <MedalList medals={medals} /> : null
  if (!hasIntroduction) return medalList && <View style={sectionStyles.sectionContainer}>{medalList}</View>
  return (
    <Section title="aboutSupplier">
      {!!shortId && (
        <View style={styles.number}>
          <Text style={styles.numberText}>
            <FormattedMessage id="tutorProfile.tutorNo" defaultMessage="導師編號: {id}" values={{id: shortId}} />
          </Text>
          <CopyButton dataToCopy={shortId} style={styles.copy} />
        </View>
      )}
      {!!description && <DescriptionWithMedia collapsible description={blocks} />}
      {medalList}
    </Section>
  )
}

const styles = StyleSheet.create({
  number: {flexDirection: 'row', alignItems: 'center', marginBottom: 16},
  numberText: {...typography.BodyLight, fontSize: 16},
  copy: {paddingLeft: 8},
})
