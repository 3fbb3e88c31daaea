import {useState} from 'react'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {DropdownControl} from '@/Component/fields/DropdownControl'
import {useFormField} from '@/Component/fields/formFields'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import type {QuoteTemplate} from '../../requests'
import {useLeadTexts} from '../../texts'
import type {QuoteValues} from '../quoteValues'
import {valuesOfTemplate} from './valuesOfTemplate'

/** Fills the form from one of the pro's saved quotes. */
export function TemplateSection({templates}: {templates: unknown}) {
  return Array.isArray(templates) && templates.length > 0 ? <TemplateField templates={templates} /> : null
}

function TemplateField({templates}: {templates: readonly QuoteTemplate[]}) {
  const form = useForm()
  const {askTemplate} = useLeadTexts()
  const {input, meta} = useFormField<QuoteTemplate['id']>('template')
  const [asked, setAsked] = useState<QuoteTemplate>()

  const apply = (template: QuoteTemplate) => {
    setAsked(undefined)
    form.batch(() => {
      form.change('template', template.id)
      for (const [name, value] of Object.entries(valuesOfTemplate(template))) form.change(name, value)
    })
  }
  const choose = (id: QuoteTemplate['id']) => {
    const template = templates.find(one => one.id === id)
    if (!template) return
    const {comment} = form.getState().values as QuoteValues
    const isOwnText = !!comment?.trim() && !templates.some(one => one.comment === comment)
    if (isOwnText) setAsked(template)
    else apply(template)
  }
  return (
    <>
      <DropdownControl
        input={{...input, onChange: choose}}
        meta={meta}
        label={title}
        optionListTitle={title}
        numberOfLines={1}
        options={templates.map(({id, name}) => ({value: id, label: name ?? ''}))}
      />
      <ConfirmBoxModal
        isVisible={asked !== undefined}
        message={askTemplate}
        confirmText={<FormattedMessage id="common.continue" defaultMessage="繼續" />}
        showCancelButton
        onCancelPress={() => setAsked(undefined)}
        onRequestClose={() => setAsked(undefined)}
        onConfirmPress={() => asked && apply(asked)}
      />
    </>
  )
}

const title = <FormattedMessage id="bid.quote.selectTemplate" defaultMessage="套用報價範本" />
