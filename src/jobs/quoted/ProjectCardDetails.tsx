import {StyleSheet, Text} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {TravelType} from '@/Component/texts/TravelType'
import {colorTokens, typography} from '@/Component/tokens'
import {DistrictName} from '@/intl'

interface ProjectCardDetailsProps {
  locale: string
  preferDate?: string
  travelTypes?: string[]
  /** Names, or ids that the app names itself. */
  districtNo?: string[] | number[]
  textStyles?: StyleProp<TextStyle>
}

/** When and where a customer wants the service. */
export function ProjectCardDetails({locale, preferDate, travelTypes, districtNo, textStyles}: ProjectCardDetailsProps) {
  const style = [styles.text, textStyles]
  const hasTravelTypes = !!travelTypes?.length
  const hasDistricts = !!districtNo?.length
  return (
    <>
      {!!preferDate && (
        <Text style={style}>
          <FormattedMessage id="common.projectList.projectPreferredDate" defaultMessage="項目日期" />: {preferDate}
        </Text>
      )}
      <Text numberOfLines={1} style={style}>
        {hasTravelTypes && <TravelType travelTypes={travelTypes} locale={locale} />}
        {hasTravelTypes && hasDistricts && ': '}
        {hasDistricts && <DistrictName districtValue={districtNo} />}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({text: {...typography.SmallLight, color: colorTokens.grey50}})
