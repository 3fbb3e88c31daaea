import {StyleSheet, Text} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'
import {useIntl} from 'react-intl'
import {travelTypeText} from '@/Component/texts/TravelType'
import {colorTokens, typography} from '@/Component/tokens'
import {districtText} from '@/intl'
import type {LocaleId} from '@/intl'

interface ProjectCardDetailsProps {
  locale: LocaleId
  preferDate?: string
  travelTypes?: string[]
  /** District names, or ids that the app looks up. */
  districtNo?: string[] | number[]
  textStyles?: StyleProp<TextStyle>
}

/** When and where a customer wants the service. */
export function ProjectCardDetails({locale, preferDate, travelTypes, districtNo, textStyles}: ProjectCardDetailsProps) {
  const {formatMessage} = useIntl()
  const style = [styles.text, textStyles]
  const place = [travelTypeText(travelTypes, locale), districtText(districtNo, locale)].filter(Boolean).join(': ')
  return (
    <>
      {!!preferDate && <Text style={style}>{`${formatMessage(dateLabel)}: ${preferDate}`}</Text>}
      <Text numberOfLines={1} style={style}>
        {place}
      </Text>
    </>
  )
}

const dateLabel = {id: 'common.projectList.projectPreferredDate', defaultMessage: '項目日期'}

const styles = StyleSheet.create({text: {...typography.SmallLight, color: colorTokens.grey50}})
