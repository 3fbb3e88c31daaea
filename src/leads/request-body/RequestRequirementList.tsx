import {Children} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {TravelType, travelTypeText} from '@/Component/texts/TravelType'
import {colorTokens} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {DistrictName} from '@/intl'
import {QuoteViewContactRow} from './contact/QuoteViewContactRow'
import type {ContactProps} from './contact/QuoteViewContactRow'
import type {ProjectDetail} from '../requests'
import {selectLocale} from '../selectors'
import {answerText} from './answers'
import {RequestDetailImages} from './RequestDetailImages'
import {RequestTimeframe} from './RequestTimeframe'
import {Requirement, requirementTextStyle} from './Requirement'

interface RequestRequirementListProps extends ContactProps {
  info: ProjectDetail
  fromChat: boolean
}

/** The customer's phone number, and what the customer answered in the request form, one row each. */
export function RequestRequirementList({info, fromChat, ...contact}: RequestRequirementListProps) {
  const locale = useAppSelector(selectLocale)
  const title = fromChat ? quoteViewTitles : leadViewTitles
  const {districts, districtNames, travelTypes, perferLanguage, details, description} = info
  return (
    <Rows>
      {fromChat ? (
        <QuoteViewContactRow info={info} {...contact} />
      ) : (
        <Requirement title={contactTitle}>{info.phone}</Requirement>
      )}
      {hasItems(districts) && hasItems(districtNames) && (
        <Requirement title={title.district}>
          <DistrictName districtValue={districtNames} textStyles={requirementTextStyle} />
        </Requirement>
      )}
      {travelTypeText(travelTypes, locale) !== '' && (
        <Requirement title={title.travelType}>
          <TravelType travelTypes={travelTypes} locale={locale} textStyles={requirementTextStyle} />
        </Requirement>
      )}
      <Requirement title={title.time}>
        <RequestTimeframe
          appointmentType={info.appointmentType}
          date={info.eventDate}
          time={info.eventTime}
          duration={info.duration}
          textStyle={requirementTextStyle}
        />
      </Requirement>
      {perferLanguage ? <Requirement title={title.language}>{perferLanguage}</Requirement> : null}
      {details?.map((answer, index) => (
        <Requirement key={`${index}-${answer.label}`} title={answer.label}>
          {answer.valueType === 'IMAGE' ? (
            <RequestDetailImages imageList={answer.imageValue ?? []} />
          ) : (
            answerText(answer)
          )}
        </Requirement>
      ))}
      {description ? <Requirement title={descriptionTitle}>{description}</Requirement> : null}
    </Rows>
  )
}

const hasItems = (list: readonly unknown[] | undefined): boolean => Array.isArray(list) && list.length > 0

/** Renders the rows with a line between them. */
function Rows({children}: {children: ReactNode}) {
  const rows = Children.toArray(children)
  return (
    <View style={styles.list}>
      {rows.map((row, index) => (
        <View key={index} style={[styles.row, index < rows.length - 1 && styles.divided]}>
          {row}
        </View>
      ))}
    </View>
  )
}

const contactTitle = <FormattedMessage id="requestDetail.requestRequirement.contactMethod" defaultMessage="聯絡方式" />
const descriptionTitle = (
  <FormattedMessage id="common.requestDetail.additionalInfo" defaultMessage="專家還須要知道什麼?" />
)
const travelType = <FormattedMessage id="requestDetail.requestRequirement.view.serviceType" defaultMessage="服務方式" />

const leadViewTitles = {
  district: <FormattedMessage id="requestDetail.requestRequirement.view.district" defaultMessage="地區" />,
  travelType,
  time: <FormattedMessage id="requestDetail.requestRequirement.view.serviceDate" defaultMessage="服務日期" />,
  language: <FormattedMessage id="requestDetail.requestRequirement.view.language" defaultMessage="聯絡語言" />,
}
const quoteViewTitles = {
  district: <FormattedMessage id="requestDetail.requestRequirement.district" defaultMessage="地點" />,
  travelType,
  time: <FormattedMessage id="requestDetail.requestRequirement.time" defaultMessage="時間" />,
  language: <FormattedMessage id="requestDetail.requestRequirement.language" defaultMessage="語言" />,
}

const styles = StyleSheet.create({
  list: {paddingHorizontal: 16, backgroundColor: colorTokens.white},
  row: {paddingVertical: 16, rowGap: 4},
  divided: {borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
})
