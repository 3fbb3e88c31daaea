import {FormattedMessage, useIntl} from 'react-intl'
import {useFormField} from '@/Component/fields/formFields'
import {TextareaControl} from '@/Component/fields/TextareaControl'
import {RenderSection} from './RenderSection'

const MAX_LENGTH = 200
const header = <FormattedMessage id="profile.supplementaryInfo.openTimeSection.header" defaultMessage="營業時間" />

/** Opening hours in the pro's own words. */
export function OpenTimeSection({edit = false}: {edit?: boolean}) {
  const name = useIntl().formatMessage(header.props)
  const {input, meta} = useFormField('openTime')
  return (
    <RenderSection
      edit={edit}
      header={header}
      description={
        <FormattedMessage
          id="profile.supplementaryInfo.openTimeSection.description"
          defaultMessage="可選擇填寫，分行輸入營業時間"
        />
      }
    >
      <TextareaControl
        input={input}
        meta={meta}
        inputProps={{
          maxLength: MAX_LENGTH,
          'aria-label': name,
          placeholder: (
            <FormattedMessage id="profile.supplementaryInfo.openTimeSection.placeholder" defaultMessage="請輸入" />
          ),
        }}
      />
    </RenderSection>
  )
}
