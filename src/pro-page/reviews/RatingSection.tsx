import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {SubRate} from '../requests'
import {RatingIcon} from './RatingIcon'
import type {RateType} from './RatingIcon'
import {TotalRatingLabel} from './TotalRatingLabel'

interface RatingSectionProps {
  rate: number
  subRates?: SubRate[]
  type?: RateType
}

/** The average, and what it is made of. */
export function RatingSection({rate, subRates, type}: RatingSectionProps) {
  const {locale} = useIntl()
  const hasParts = Boolean(subRates?.length)
  return (
    <View style={styles.section}>
      <View style={hasParts ? styles.column : styles.row}>
        <TotalRatingLabel rate={rate} />
        <RatingIcon rate={rate} type={type} />
      </View>
      {hasParts && (
        <>
          <View style={styles.line} />
          {locale.includes('en') ? <Rows subRates={subRates!} /> : <Columns subRates={subRates!} />}
        </>
      )}
    </View>
  )
}

const Columns = ({subRates}: {subRates: SubRate[]}) => (
  <View style={styles.columns}>
    {subRates.map(({name, rate}) => (
      <View key={name} style={styles.part}>
        <Text style={styles.partTitle}>{name}</Text>
        <Text style={typography.BodyTitle}>{rate}</Text>
      </View>
    ))}
  </View>
)

/** English names are too long to stand side by side. */
const Rows = ({subRates}: {subRates: SubRate[]}) => (
  <View style={styles.rows}>
    {subRates.map(({name, rate}) => (
      <View key={name} style={styles.partRow}>
        <Text style={styles.partName}>{name}</Text>
        <Text style={typography.BodyTitle}>{rate}</Text>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  section: {
    flexDirection: 'row', alignItems: 'center', columnGap: WIDTH < 360 ? 12 : 24, padding: 16, borderBottomWidth: 5,
    borderBottomColor: colorTokens.grey10,
  },
  column: {rowGap: 4},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  line: {width: 1, alignSelf: 'stretch', backgroundColor: colorTokens.grey10},
  columns: {flex: 1, flexDirection: 'row', justifyContent: 'space-evenly'},
  part: {alignItems: 'center', rowGap: 4},
  partTitle: {...typography.BodyTitle, color: colorTokens.grey},
  rows: {flex: 1, rowGap: 8},
  partRow: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  partName: {...typography.SmallLight, color: colorTokens.grey, flex: 1},
})
