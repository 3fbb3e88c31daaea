import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {Button} from '@/Component/buttons/Button'
import {useOnTurnTrue} from '@/Component/hooks'
import {noSubscription} from '@/Component/fields/formFields'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Header} from '@/Component/bars/Header'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, typography} from '@/Component/tokens'
import {useScrollToInput} from '@/Component/fields/useScrollToInput'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {lackedSession, triggerError, useAppDispatch, useAppSelector} from '@/core'
import type {ErrorRecord} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {FormDraft} from '../../quote/FormDraft'
import {PriceSection} from '../../quote/price/PriceSection'
import {AttachmentSection} from '../../quote/sections/AttachmentSection'
import {DescriptionSection} from '../../quote/sections/DescriptionSection'
import type {QuoteTemplate} from '../../requests'
import {
  selectDeleteError,
  selectIsDeleting,
  selectIsSaving,
  selectSaveError,
  selectTemplateCategories,
} from '../selectors'
import {CategorySection} from './CategorySection'
import {DeleteButton} from './DeleteButton'
import {valuesOf} from './templateValues'
import type {TemplateValues} from './templateValues'
import {Tips} from './Tips'
import {TitleSection} from './TitleSection'

interface TemplateFormModalProps {
  visible: boolean
  header: Displayable
  /** What the form starts with. */
  template: QuoteTemplate
  onSubmit: (values: TemplateValues) => void
  /** Absent for a new template. */
  onDelete?: () => void
  onClose: () => void
}

/** Creates or edits a template. Closing it discards what was typed, but a draft survives the app being killed. */
export function TemplateFormModal({visible, onClose, ...form}: TemplateFormModalProps) {
  useEffect(() => () => keyboard.dismiss(), [])
  return (
    <SlideLayer visible={visible} onBack={onClose}>
      <TemplateForm {...form} visible={visible} onClose={onClose} />
    </SlideLayer>
  )
}

function TemplateForm({visible, header, template, onSubmit, onDelete, onClose}: TemplateFormModalProps) {
  const categories = useAppSelector(selectTemplateCategories)
  const isSaving = useAppSelector(selectIsSaving)
  const [startValues] = useState(() => valuesOf(template))
  const {frame, scrollView, content, scrollToInput, onFrameLayout} = useScrollToInput()

  const submit = (values: TemplateValues) => {
    keyboard.dismiss()
    onSubmit(values)
  }
  return (
    <Form<TemplateValues> initialValues={startValues} onSubmit={submit} subscription={noSubscription}>
      {({handleSubmit}) => (
        <KeyboardAvoidingView style={styles.fill}>
          <FormDraft id={`template-${startValues.id ?? ''}`} isOver={!visible} />
          <Header hideBottomBorder leftIconButtonType={{type: 'close', onPress: onClose}} />
          <View ref={frame} style={styles.fill} onLayout={onFrameLayout}>
            <ScrollView ref={scrollView} keyboardShouldPersistTaps="handled">
              <View ref={content} style={styles.fields}>
                <Text role="heading" style={styles.title}>
                  {header}
                </Text>
                {Object.keys(categories).length > 0 && <CategorySection templateCategories={categories} />}
                <TitleSection />
                <PriceSection />
                <DescriptionSection scrollToInput={scrollToInput} />
                <AttachmentSection />
                {onDelete && <DeleteButton onDelete={onDelete} />}
              </View>
            </ScrollView>
          </View>
          <FooterButtonWrapper>
            <Button
              color="appColor"
              loading={isSaving}
              label={<FormattedMessage id="quoteTemplate.saveTemplate" defaultMessage="儲存模本" />}
              onPress={() => void handleSubmit()}
            />
          </FooterButtonWrapper>
          <Tips />
          <FailureDialog />
        </KeyboardAvoidingView>
      )}
    </Form>
  )
}

/** Shows why a save or a delete has failed. The form below keeps what was typed. */
function FailureDialog() {
  const dispatch = useAppDispatch()
  const saveError = useAppSelector(selectSaveError)
  const deleteError = useAppSelector(selectDeleteError)
  const [isVisible, setIsVisible] = useState(false)
  const [error, setError] = useState<ErrorRecord>()
  const show = (failure: ErrorRecord) => {
    if (Object.keys(failure).length === 0) return
    // The global error dialog offers to sign in again.
    if (lackedSession(failure)) return void dispatch(triggerError(failure))
    setError(failure)
    setIsVisible(true)
  }
  useOnTurnTrue(!useAppSelector(selectIsSaving), () => show(saveError))
  useOnTurnTrue(!useAppSelector(selectIsDeleting), () => show(deleteError))
  return <ErrorDialog visible={isVisible} errors={error} onClose={() => setIsVisible(false)} />
}

/** Space at the end of the form, so that the floating tips button doesn't cover the last element. */
const ROOM_FOR_TIPS = 80

const styles = StyleSheet.create({
  fill: {flex: 1},
  fields: {padding: 16, paddingTop: 0, paddingBottom: ROOM_FOR_TIPS, rowGap: 24},
  title: {...typography.Title2, color: colorTokens.black},
})
