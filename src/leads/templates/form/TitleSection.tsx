import {FormattedMessage} from 'react-intl'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {composeValidators, minLength, requiredText} from '@/Component/fields/validators'
import {useFormField} from '@/Component/fields/formFields'

const MIN_LENGTH = 5
const MAX_LENGTH = 35

const tooShort = (
  <FormattedMessage
    id="quoteForm.error.minLength"
    defaultMessage="需要最少: {number}個字"
    values={{number: MIN_LENGTH}}
  />
)
const validate = composeValidators(requiredText, minLength(MIN_LENGTH, tooShort))

/** The template's name. */
export const TitleSection = () => (
  <TextInputControl
    {...useFormField('name', {validate})}
    label={<FormattedMessage id="quoteForm.templateTitle" defaultMessage="範本標題" />}
    showTextLength
    inputProps={{maxLength: MAX_LENGTH}}
  />
)
