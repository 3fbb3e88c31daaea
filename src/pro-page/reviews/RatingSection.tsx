import {StyleSheet, Text, View} from 'react-native'
import {useIntl} from 'react-intl'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {SubRate} from '../requests'
import {RatingIcon} from './RatingIcon'
import type {RateType} from './RatingIcon'
import {TotalRatingLabel} from './TotalRatingLabel'

/** On a narrow screen stars, labels and gaps are smaller, so that the sub-ratings fit beside the stars. */
const IS_NARROW = WIDTH < 360

interface RatingSectionProps {
  rate: number
  subRates?: SubRate[]
  type?: RateType
}

/** The average rating and its sub-ratings. */
export function RatingSection({rate, subRates, type}: RatingSectionProps) {
  // English names are too long to fit side by side.
  const isEnglish = useIntl().locale.includes('en')
  const hasParts = Boolean(subRates?.length)
  return (
    <View style={styles.section}>
      <View style={hasParts ? styles.column : styles.row}>
        <TotalRatingLabel rate={rate} />
        <RatingIcon rate={rate} type={type} size={hasParts && IS_NARROW ? 18 : undefined} />
      </View>
      {hasParts && (
        <>
          <View style={styles.line} />
          <View style={isEnglish ? styles.rows : styles.columns}>
            {subRates?.map(({name, rate: partRate}) => (
              <View key={name} style={isEnglish ? styles.partRow : styles.part}>
                <Text style={isEnglish ? styles.partName : styles.partTitle}>{name}</Text>
                <Text style={typography.BodyTitle}>{partRate}</Text>
              </View>
            ))}
          </View>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: IS_NARROW ? 8 : 24,
    padding: 16,
    borderBottomWidth: 5,
    borderBottomColor: colorTokens.grey10,
  },
  column: {rowGap: 4},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  line: {width: 1, alignSelf: 'stretch', backgroundColor: colorTokens.grey10},
  columns: {flex: 1, flexDirection: 'row', justifyContent: 'space-evenly'},
  part: {alignItems: 'center', rowGap: 4},
  partTitle: {...(IS_NARROW ? typography.Small : typography.BodyTitle), color: colorTokens.grey},
  rows: {flex: 1, rowGap: 8},
  partRow: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  partName: {...typography.SmallLight, color: colorTokens.grey, flex: 1, minWidth: 0},
})
