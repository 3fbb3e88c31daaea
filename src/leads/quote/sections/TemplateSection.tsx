import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {DropdownControl} from '@/Component/fields/DropdownControl'
import {useFormField} from '@/Component/fields/formFields'
import type {QuoteTemplate} from '../../requests'
import {valuesOfTemplate} from './valuesOfTemplate'

/** Fills the form from one of the pro's saved quotes. */
export function TemplateSection({templates}: {templates: unknown}) {
  return Array.isArray(templates) && templates.length > 0 ? <TemplateField templates={templates} /> : null
}

function TemplateField({templates}: {templates: readonly QuoteTemplate[]}) {
  const form = useForm()
  const {input, meta} = useFormField<QuoteTemplate['id']>('template')

  const apply = (id: QuoteTemplate['id']) => {
    const template = templates.find(saved => saved.id === id)
    if (!template) return
    form.batch(() => {
      input.onChange(id)
      for (const [name, value] of Object.entries(valuesOfTemplate(template))) form.change(name, value)
    })
  }
  return (
    <DropdownControl
      input={{...input, onChange: apply}}
      meta={meta}
      label={title}
      optionListTitle={title}
      numberOfLines={1}
      options={templates.map(({id, name}) => ({value: id, label: name ?? ''}))}
    />
  )
}

const title = <FormattedMessage id="bid.quote.selectTemplate" defaultMessage="套用報價範本" />
