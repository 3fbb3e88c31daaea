import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {triggerSnackbar} from '@/core'
import {dimensions} from '@/Component/tokens'
import {useAppDispatch, useAppSelector} from '@/core'
import {deleteQuoteTemplate, updateQuoteTemplateDetail} from '../actions'
import type {TemplateId} from '../actions'
import {selectIsSaved, selectIsSaving} from '../selectors'
import {useTurnsTrue} from '../../useTurnsTrue'
import {TemplateFormModal} from './TemplateFormModal'
import {templateOf} from './templateValues'
import type {TemplateValues} from './templateValues'

/** Opens the template form: for the template given, or for a new one. */
export function FooterCTA({templateId}: {templateId?: TemplateId}) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isSaving = useAppSelector(selectIsSaving)
  const [isOpen, setIsOpen] = useState(false)

  const save = (values: TemplateValues) => {
    if (!isSaving) dispatch(updateQuoteTemplateDetail(templateOf(values)))
  }
  useTurnsTrue(useAppSelector(selectIsSaved), () => {
    setIsOpen(false)
    // The list under an open template hears of the save as well.
    if (isFocused) dispatch(triggerSnackbar(saved, null, true, false, dimensions.snackbarPosition))
  })

  const isNew = templateId === undefined
  return (
    <>
      <FooterButtonWrapper>
        <Button color="appColor" label={isNew ? create : edit} onPress={() => setIsOpen(true)} />
      </FooterButtonWrapper>
      <TemplateFormModal
        visible={isOpen}
        header={isNew ? create : editHeader}
        onSubmit={save}
        onDelete={isNew ? undefined : () => dispatch(deleteQuoteTemplate(templateId))}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}

const create = <FormattedMessage id="quoteTemplate.createTemplate" defaultMessage="新增報價模本" />
const edit = <FormattedMessage id="quoteTemplate.editTemplate" defaultMessage="編輯此模本" />
const editHeader = <FormattedMessage id="quoteTemplate.editFormHeader" defaultMessage="編輯報價模本" />
const saved = <FormattedMessage id="quoteTemplate.saveSuccess" defaultMessage="成功儲存報價模本" />
