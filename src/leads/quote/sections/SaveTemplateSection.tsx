import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import type {TextInput} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {SwitchControl} from '@/Component/SwitchControl'
import {TextInputControl} from '@/Component/TextInputControl'
import type {Validator} from '@/Component/validators'
import {useFormField} from '../formFields'
import type {ScrollToInput} from '../formFields'

const LONGEST_NAME = 50
const ROOM_BELOW = 480

interface SaveTemplateSectionProps {
  scrollToInput?: ScrollToInput
}

/** Saves the quote as a template, too. */
export function SaveTemplateSection({scrollToInput}: SaveTemplateSectionProps) {
  const form = useForm()
  const field = useFormField<boolean>('createNewTemplate')
  const isOn = Boolean(field.input.value)
  useEffect(() => {
    if (!isOn && form.getState().values.templateName) form.change('templateName', undefined)
  }, [form, isOn])
  return (
    <View style={styles.section}>
      <SwitchControl
        {...field}
        switchType="list"
        labelPosition="left"
        label={<FormattedMessage id="bid.quote.saveToNewTemplate" defaultMessage="儲存為新範本" />}
      />
      {isOn && <TemplateName scrollToInput={scrollToInput} />}
    </View>
  )
}

function TemplateName({scrollToInput}: SaveTemplateSectionProps) {
  const input = useRef<TextInput>(null)
  return (
    <TextInputControl
      {...useFormField('templateName', {validate: nameRequired})}
      inputRef={input}
      label={<FormattedMessage id="bid.quote.templateName" defaultMessage="範本名稱" />}
      inputProps={{maxLength: LONGEST_NAME, onFocus: () => scrollToInput?.(input, ROOM_BELOW)}}
    />
  )
}

const noName = <FormattedMessage id="quote.quoteView.quoteAction.required" defaultMessage="必須填寫" />
const nameRequired: Validator = name => (name ? undefined : noName)

const styles = StyleSheet.create({section: {rowGap: 16}})
