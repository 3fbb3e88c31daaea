import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {useOnTurnTrue} from '@/Component/hooks'
import {dimensions} from '@/Component/tokens'
import {triggerSnackbar, useAppDispatch, useAppSelector} from '@/core'
import {deleteQuoteTemplate, updateQuoteTemplateDetail} from '../actions'
import type {TemplateId} from '../actions'
import {selectIsSaved, selectIsSaving, selectTemplate} from '../selectors'
import {TemplateFormModal} from './TemplateFormModal'
import {templateOf} from './templateValues'
import type {TemplateValues} from './templateValues'

/** A button that opens the template form, for the given template or for a new one. */
export function FooterCTA({templateId}: {templateId?: TemplateId}) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isSaving = useAppSelector(selectIsSaving)
  const template = useAppSelector(selectTemplate)
  const [form, setForm] = useState<'closed' | 'open' | 'sent'>('closed')

  const save = (values: TemplateValues) => {
    if (isSaving) return
    setForm('sent')
    dispatch(updateQuoteTemplateDetail(templateOf(values)))
  }
  useOnTurnTrue(useAppSelector(selectIsSaved), () => {
    // On a slow connection, this save may belong to another template, whose form was closed meanwhile.
    if (form === 'sent') setForm('closed')
    // The list screen below an open template renders this component, too: only the one in front shows the message.
    if (isFocused) dispatch(triggerSnackbar(saved, null, true, false, dimensions.snackbarPosition))
  })

  const isNew = templateId === undefined
  return (
    <>
      <FooterButtonWrapper>
        <Button color="appColor" label={isNew ? create : edit} onPress={() => setForm('open')} />
      </FooterButtonWrapper>
      <TemplateFormModal
        visible={form !== 'closed'}
        header={isNew ? create : editHeader}
        template={isNew ? noTemplate : template}
        onSubmit={save}
        onDelete={isNew ? undefined : () => dispatch(deleteQuoteTemplate(templateId))}
        onClose={() => setForm('closed')}
      />
    </>
  )
}

const noTemplate = {}
const create = <FormattedMessage id="quoteTemplate.createTemplate" defaultMessage="新增報價模本" />
const edit = <FormattedMessage id="quoteTemplate.editTemplate" defaultMessage="編輯此模本" />
const editHeader = <FormattedMessage id="quoteTemplate.editFormHeader" defaultMessage="編輯報價模本" />
const saved = <FormattedMessage id="quoteTemplate.saveSuccess" defaultMessage="成功儲存報價模本" />
