import {FormattedMessage} from 'react-intl'
import {TravelType, travelTypeText} from '@/Component/texts/TravelType'
import {useAppSelector} from '@/core'
import {DistrictName} from '@/intl'
import {RequestTimeframe} from '../request-body/RequestTimeframe'
import {selectLocale} from '../selectors'
import {ItemRow, itemTextStyle} from './ItemRow'
import {useShownRequest} from './RequestDetailContext'

/** District, date, way of service and language. Hidden if the customer gave nothing but the date. */
export function BasicQuestionSection() {
  const locale = useAppSelector(selectLocale)
  const {projectDetail: project} = useShownRequest()
  const {travelTypes, perferLanguage} = project
  const districts = project.districtNames?.length ? project.districtNames : project.districts
  if (!districts?.length && !travelTypes?.length && !perferLanguage) return null
  return (
    <>
      {districts?.length ? (
        <ItemRow
          title={<FormattedMessage id="requestDetail.requestRequirement.view.district" defaultMessage="地區" />}
          contentPart={{
            type: 'component',
            content: <DistrictName districtValue={districts} textStyles={itemTextStyle} />,
          }}
        />
      ) : null}
      <ItemRow
        title={<FormattedMessage id="requestDetail.requestRequirement.view.serviceDate" defaultMessage="服務日期" />}
        contentPart={{
          type: 'component',
          content: (
            <RequestTimeframe
              time={project.eventTime}
              date={project.eventDate}
              appointmentType={project.appointmentType}
              duration={project.duration}
              textStyle={itemTextStyle}
            />
          ),
        }}
      />
      {travelTypeText(travelTypes, locale) ? (
        <ItemRow
          title={<FormattedMessage id="requestDetail.requestRequirement.view.serviceType" defaultMessage="服務方式" />}
          contentPart={{
            type: 'component',
            content: <TravelType travelTypes={travelTypes} locale={locale} textStyles={itemTextStyle} />,
          }}
        />
      ) : null}
      {perferLanguage ? (
        <ItemRow
          title={<FormattedMessage id="requestDetail.requestRequirement.view.language" defaultMessage="聯絡語言" />}
          contentPart={{type: 'text', content: perferLanguage}}
        />
      ) : null}
    </>
  )
}
