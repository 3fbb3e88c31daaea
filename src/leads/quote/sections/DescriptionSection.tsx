import {useRef} from 'react'
import type {TextInput} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {TextareaControl} from '@/Component/fields/TextareaControl'
import {composeValidators, minLength, required} from '@/Component/fields/validators'
import {useFormField} from '@/Component/fields/formFields'
import type {ScrollToInput} from '@/Component/fields/useScrollToInput'

const MIN_LENGTH = 10
const MAX_LENGTH = 1000
const SPACE_BELOW_INPUT = 300

const tooShort = (
  <FormattedMessage
    id="quoteForm.error.minLength"
    defaultMessage="需要最少: {number}個字"
    values={{number: MIN_LENGTH}}
  />
)
const validate = composeValidators(required, minLength(MIN_LENGTH, tooShort))

/** The field in which the pro explains the price to the customer. */
export function DescriptionSection({scrollToInput}: {scrollToInput?: ScrollToInput}) {
  const input = useRef<TextInput>(null)
  return (
    <TextareaControl
      {...useFormField('comment', {validate})}
      inputRef={input}
      label={<FormattedMessage id="quoteForm.quoteDescription" defaultMessage="報價說明" />}
      assistiveText={tooShort}
      inputProps={{maxLength: MAX_LENGTH, onFocus: () => scrollToInput?.(input, SPACE_BELOW_INPUT)}}
    />
  )
}
