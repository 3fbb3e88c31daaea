import {FormattedMessage, useIntl} from 'react-intl'
import {useFormField} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {BubbleSVGIcon} from '@/Component/icons'
import {SectionWrapper} from './SectionWrapper'

/** An optional note to the merchant. */
export function CommentSection() {
  const {formatMessage} = useIntl()
  const placeholder = formatMessage({
    id: 'paymentScreenV2.commentPlaceholder',
    defaultMessage: '請輸入你的額外要求(選填)',
  })
  return (
    <SectionWrapper
      icon={BubbleSVGIcon}
      title={<FormattedMessage id="paymentScreenV2.commentTitle" defaultMessage="備註" />}
    >
      <TextInputControl {...useFormField('comment')} inputProps={{placeholder, 'aria-label': placeholder}} />
    </SectionWrapper>
  )
}
