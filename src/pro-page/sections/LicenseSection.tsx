import {StyleSheet, Text, View} from 'react-native'
import {BadgeSVGIcon} from '@/Component/icons'
import {TruncatedContent} from '@/Component/texts/TruncatedContent'
import {colorTokens, typography} from '@/Component/tokens'
import type {ProfileLicense} from '@/profile'
import {Section} from './Section'

/** How many licences show at first; a button expands the rest. */
const INITIAL_COUNT = 3

export function LicenseSection({licenses}: {licenses?: ProfileLicense[]}) {
  if (!licenses?.length) return null
  return (
    <Section title="licenseHeading">
      <Rows licenses={licenses.slice(0, INITIAL_COUNT)} />
      {licenses.length > INITIAL_COUNT && (
        <TruncatedContent collapsedHeight={0} iconButton>
          <View style={styles.others}>
            <Rows licenses={licenses.slice(INITIAL_COUNT)} />
          </View>
        </TruncatedContent>
      )}
    </Section>
  )
}

const Rows = ({licenses}: {licenses: ProfileLicense[]}) => (
  <View style={styles.rows}>
    {licenses.map(({id, licenseName}) => (
      <View key={id} style={styles.row}>
        <BadgeSVGIcon width={16} height={16} color={colorTokens.vakoRed30} style={styles.badge} />
        <Text style={styles.name}>{licenseName}</Text>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  rows: {rowGap: 8},
  others: {paddingTop: 8},
  row: {flexDirection: 'row', columnGap: 4},
  badge: {marginTop: 3},
  name: {...typography.BodyLight, flex: 1},
})
