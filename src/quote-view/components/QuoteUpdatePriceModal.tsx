import {useEffect, useMemo, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {useSavePrice, useSheetRequest} from '@/chat/tools'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Button} from '@/Component/buttons/Button'
import {noSubscription} from '@/Component/fields/formFields'
import {useScrollToInput} from '@/Component/fields/useScrollToInput'
import {LegacySheetBottom} from '@/Component/layers/LegacySheetBottom'
import {triggerError, triggerLoading, triggerLoadingComplete, UniversalTracker, useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'
import {DescriptionSection, priceOf, PriceSection, priceValuesOf} from '@/leads'
import type {PriceValues, Quote} from '@/leads'
import type {QuoteActionProps} from './QuoteAction'

interface UpdateValues extends PriceValues {
  comment?: string
}

interface QuoteUpdatePriceModalProps extends QuoteActionProps {
  visible: boolean
  onClose: () => void
}

/** The sheet in which the pro changes the quote's price and explains why to the customer. */
export function QuoteUpdatePriceModal({
  project,
  quote,
  onChange,
  confirmBidAction,
  visible,
  onClose,
}: QuoteUpdatePriceModalProps) {
  const dispatch = useAppDispatch()
  const save = useSavePrice()
  /** What was typed for an update that failed after the sheet had closed. */
  const [unsent, setUnsent] = useState<UpdateValues>()
  const close = () => {
    setUnsent(undefined)
    onClose()
  }
  const {run, sheet} = useSheetRequest(close)
  useEffect(() => {
    PriceSection.preload()
    DescriptionSection.preload()
  }, [])

  const finish = (values: UpdateValues) => {
    const {categoryLabel, categoryId} = project
    UniversalTracker.mpEventTrack('Quote Price Updated', {
      project_name: categoryLabel,
      category_id: categoryId,
      category_name: categoryLabel,
      business_model: 'Lead',
    })
    close()
    // `confirmBidAction` is set only until the first contact is paid for, which this update has done.
    onChange({...priceOf(values), ...(confirmBidAction && {status: 'QUOTED'})})
  }
  const submit = (values: UpdateValues) => {
    const send = () => save({...priceOf(values), quoteId: quote.id ?? '', comment: values.comment})
    if (!confirmBidAction) return void run(send, () => finish(values))
    close()
    confirmBidAction(() => {
      dispatch(triggerLoading())
      send()
        .then(
          () => finish(values),
          (error: ErrorRecord) => {
            setUnsent(values)
            dispatch(triggerError(error))
          },
        )
        .finally(() => dispatch(triggerLoadingComplete()))
    })
  }
  return (
    <LegacySheetBottom
      {...sheet}
      visible={visible}
      fullHeight
      hasTextInput
      showDivider
      label={<FormattedMessage id="quote.quoteView.quoteAction.priceModalHeader" defaultMessage="更新報價" />}
    >
      <UpdateForm quote={quote} unsent={unsent} onSubmit={submit} />
    </LegacySheetBottom>
  )
}

interface UpdateFormProps {
  quote: Quote
  /** If set, the form starts with these values instead of the quote's price. */
  unsent: UpdateValues | undefined
  onSubmit: (values: UpdateValues) => void
}

function UpdateForm({quote, unsent, onSubmit}: UpdateFormProps) {
  const initialValues = useMemo<UpdateValues>(() => unsent ?? priceValuesOf(quote), [unsent, quote])
  const {frame, scrollView, content, scrollToInput, onFrameLayout} = useScrollToInput()
  return (
    // `keepDirtyOnReinitialize`: a quote that changes meanwhile must not replace what is being typed.
    <Form<UpdateValues>
      initialValues={initialValues}
      keepDirtyOnReinitialize
      onSubmit={onSubmit}
      subscription={noSubscription}
    >
      {({handleSubmit}) => (
        <>
          <View ref={frame} style={styles.frame} onLayout={onFrameLayout}>
            <ScrollView ref={scrollView} keyboardShouldPersistTaps="handled">
              <View ref={content} style={styles.fields}>
                <PriceSection scrollToInput={scrollToInput} />
                <DescriptionSection scrollToInput={scrollToInput} />
              </View>
            </ScrollView>
          </View>
          <FooterButtonWrapper collapseWithKeyboardOpened>
            <Button
              color="appColor"
              onPress={() => void handleSubmit()}
              label={<FormattedMessage id="supplier.requestQuote.priceType.confirm" defaultMessage="確認" />}
            />
          </FooterButtonWrapper>
        </>
      )}
    </Form>
  )
}

/** The fields subscribe to the form themselves, so that a key press re-renders one field only. */

const styles = StyleSheet.create({
  frame: {flex: 1},
  fields: {padding: 16, paddingTop: 24, rowGap: 24},
})
