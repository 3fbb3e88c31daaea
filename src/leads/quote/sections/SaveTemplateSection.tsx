import {useEffect, useRef, useState} from 'react'
import type {RefObject} from 'react'
import {StyleSheet, View} from 'react-native'
import type {TextInput} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {SwitchControl} from '@/Component/fields/SwitchControl'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import type {Validator} from '@/Component/fields/validators'
import {useFormField} from '@/Component/fields/formFields'
import type {ScrollToInput} from '@/Component/fields/useScrollToInput'
import {useOnTurnTrue} from '@/Component/hooks'

const MAX_NAME_LENGTH = 50
const SPACE_BELOW_INPUT = 480

interface SaveTemplateSectionProps {
  scrollToInput?: ScrollToInput
}

/** A switch that also saves the quote as a template. */
export function SaveTemplateSection({scrollToInput}: SaveTemplateSectionProps) {
  const form = useForm()
  const nameInput = useRef<TextInput>(null)
  const field = useFormField<boolean>('createNewTemplate')
  const isOn = Boolean(field.input.value)
  useEffect(() => {
    if (!isOn && form.getState().values.templateName) form.change('templateName', undefined)
  }, [form, isOn])
  const [isPressed, setIsPressed] = useState(false)
  const press = (value: boolean) => {
    field.input.onChange(value)
    setIsPressed(value)
  }
  // The name field that now appears may be below the edge of the screen. A restored draft doesn't scroll to it.
  useOnTurnTrue(isOn && isPressed, () => scrollToInput?.(nameInput, SPACE_BELOW_INPUT))
  return (
    <View style={styles.section}>
      <SwitchControl
        {...field}
        input={{...field.input, onChange: press}}
        switchType="list"
        labelPosition="left"
        label={<FormattedMessage id="bid.quote.saveToNewTemplate" defaultMessage="儲存為新範本" />}
      />
      {isOn && <TemplateName inputRef={nameInput} scrollToInput={scrollToInput} />}
    </View>
  )
}

interface TemplateNameProps extends SaveTemplateSectionProps {
  inputRef: RefObject<TextInput | null>
}

function TemplateName({inputRef, scrollToInput}: TemplateNameProps) {
  return (
    <TextInputControl
      {...useFormField('templateName', {validate: nameRequired})}
      inputRef={inputRef}
      label={<FormattedMessage id="bid.quote.templateName" defaultMessage="範本名稱" />}
      inputProps={{maxLength: MAX_NAME_LENGTH, onFocus: () => scrollToInput?.(inputRef, SPACE_BELOW_INPUT)}}
    />
  )
}

const noName = <FormattedMessage id="quote.quoteView.quoteAction.required" defaultMessage="必須填寫" />
const nameRequired: Validator = name => (name ? undefined : noName)

const styles = StyleSheet.create({section: {rowGap: 16}})
