import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Form, useForm, useFormState} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import {KeepFieldsRegistered, noSubscription} from '@/Component/fields/formFields'
import {useScrollToInput} from '@/Component/fields/useScrollToInput'
import {useOnGoBack} from '@/Component/hooks'
import {navigationService, preloadScreen} from '@/core'
import {acceptsQuote} from '../leadRules'
import {useQuoteTemplates} from '../queries'
import {OldRequestDetail} from '../request-body/OldRequestDetail'
import type {OldRequestDetailProps} from '../request-body/OldRequestDetail'
import type {ProjectDetail, QuoteTemplate} from '../requests'
import {ConfirmQuoteModal} from './dialogs/ConfirmQuoteModal'
import {CreditWarning} from './dialogs/CreditWarning'
import {MonthlyPassModal} from './dialogs/MonthlyPassModal'
import {QuoteArrivedModal} from './dialogs/QuoteArrivedModal'
import {FooterButtonWrapper} from './FooterButtonWrapper'
import {FormDraft} from './FormDraft'
import {openMonthlyPassPage} from './monthlyPass'
import {PriceSection} from './price/PriceSection'
import {QUOTE_FIELDS} from './quoteValues'
import type {QuoteValues} from './quoteValues'
import {useRequestView} from './RequestViewContext'
import {AttachmentSection} from './sections/AttachmentSection'
import {DescriptionSection} from './sections/DescriptionSection'
import {SaveTemplateSection} from './sections/SaveTemplateSection'
import {TemplateSection} from './sections/TemplateSection'
import {useSendQuote} from './useSendQuote'

interface QuoteFormProps extends Pick<OldRequestDetailProps, 'returnProjectContent'> {
  /** The lead view's selected tab. */
  type: 'detail' | 'newQuote'
  reqId: string
  isFreeQuote: boolean
  pageFromChat: boolean
}

/** The form for a quote on one lead. Its draft is stored until the quote is sent or discarded, or the pro signs out. */
export function QuoteForm({type, reqId, isFreeQuote, pageFromChat, returnProjectContent}: QuoteFormProps) {
  const project = useRequestView().project ?? noProject
  const {data: templates} = useQuoteTemplates()
  const [hasOpenedForm, setHasOpenedForm] = useState(false)
  if (type === 'newQuote' && !hasOpenedForm) setHasOpenedForm(true)
  const {dialog, closeDialog, start, declinePass, send, isSent, unsentText, copyAndOpenChat} = useSendQuote(
    project,
    pageFromChat,
  )
  const topUp = () => {
    closeDialog()
    navigationService.openAbove({routeName: 'BuyCredit'})
  }
  return (
    <Form<QuoteValues> onSubmit={send} subscription={noSubscription}>
      {({handleSubmit}) => (
        <>
          <KeepFieldsRegistered names={QUOTE_FIELDS} />
          {/* Going back discards the draft, but only if the pro has opened the form and not just read the request. */}
          {hasOpenedForm && <ResetOnBack />}
          {/* A request that already has a quote needs no draft. */}
          {project.id && acceptsQuote(project) && <FormDraft id={`quote-${project.id}`} isOver={isSent} />}
          {type === 'detail' && (
            <OldRequestDetail
              requestId={reqId}
              returnProjectContent={returnProjectContent}
              showScrollViewSafeBottom={pageFromChat}
            />
          )}
          {type === 'newQuote' && (
            <>
              <QuoteFields templates={templates} onSend={start}>
                {!pageFromChat && <ChargeTip isFreeQuote={isFreeQuote} />}
              </QuoteFields>
              <MonthlyPassModal
                visible={dialog === 'monthlyPass'}
                onPress={openMonthlyPassPage}
                onCancel={declinePass}
              />
              <ConfirmQuoteModal
                visible={dialog === 'confirm'}
                requestDetail={project}
                onPress={() => void handleSubmit()}
                onCancel={closeDialog}
              />
              <CreditWarning
                visible={dialog === 'credits'}
                credit={project.requireCredit}
                onPress={topUp}
                closeModal={closeDialog}
              />
              <QuoteArrivedModal
                visible={dialog === 'arrived'}
                isTextCopied={unsentText !== ''}
                onPress={copyAndOpenChat}
              />
            </>
          )}
        </>
      )}
    </Form>
  )
}

/** Empties the form when the pro goes back. Leaving the screen in any other way keeps what was typed. */
function ResetOnBack() {
  const form = useForm()
  useOnGoBack(() => form.restart())
  return null
}

const noProject: ProjectDetail = {}

interface QuoteFieldsProps {
  templates: readonly QuoteTemplate[]
  onSend: () => void
  /** Rendered above the fields. */
  children: ReactNode
}

/** The fields and the button subscribe to the form themselves, so that a key press re-renders one field only. */
function QuoteFields({templates, onSend, children}: QuoteFieldsProps) {
  const form = useForm()
  const {frame, scrollView, content, scrollToInput, onFrameLayout} = useScrollToInput()
  // Used as a key: remounted fields apply their default values again.
  const [resetCount, setResetCount] = useState(0)
  const reset = () => {
    form.restart()
    setResetCount(resetCount + 1)
  }
  // The chat opens when the quote has been sent.
  useEffect(() => preloadScreen('ChatScreen'), [])
  return (
    <>
      <View ref={frame} style={styles.frame} onLayout={onFrameLayout}>
        <ScrollView ref={scrollView} keyboardShouldPersistTaps="handled">
          <View ref={content} key={resetCount} style={[styles.fields, !children && styles.atTop]}>
            {children}
            <TemplateSection templates={templates} />
            <PriceSection scrollToInput={scrollToInput} />
            <DescriptionSection scrollToInput={scrollToInput} />
            <AttachmentSection />
            <SaveTemplateSection scrollToInput={scrollToInput} />
          </View>
        </ScrollView>
      </View>
      <FooterButtonWrapper collapseWithKeyboardOpened style={styles.buttons}>
        <Button color="grey" customLabelColor={colorTokens.black} label={resetLabel} onPress={reset} />
        <SendButton onPress={onSend} />
      </FooterButtonWrapper>
    </>
  )
}

const resetLabel = <FormattedMessage id="bid.quote.reset" defaultMessage="重設" />

function SendButton({onPress}: {onPress: () => void}) {
  const {invalid} = useFormState({subscription: {invalid: true}})
  return (
    <Button
      color="appColor"
      disabled={invalid}
      containerStyle={styles.send}
      label={<FormattedMessage id="bid.quote.submit" defaultMessage="發出報價" />}
      onPress={onPress}
    />
  )
}

const ChargeTip = ({isFreeQuote}: {isFreeQuote: boolean}) => (
  <Text style={styles.tip}>
    {isFreeQuote ? (
      <FormattedMessage
        id="bid.quote.freeQuoteTip"
        defaultMessage="現選的需求為免費報價，發出報價後可邀請客戶分享聯絡方法。"
      />
    ) : (
      <FormattedMessage
        id="bid.quote.paidQuoteTip"
        defaultMessage="現選的需求將在發出報價後扣除金幣，你亦可隨即獲得客戶聯絡方法。"
      />
    )}
  </Text>
)

const styles = StyleSheet.create({
  frame: {flex: 1},
  fields: {padding: 16, rowGap: 24},
  atTop: {paddingTop: 0},
  tip: {...typography.SmallLight, color: colorTokens.grey50},
  buttons: {flexDirection: 'row', columnGap: 8},
  send: {flex: 1},
})
