import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Form, useForm, useFormState} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import {KeptFields} from '@/Component/fields/formFields'
import {useScrollToInput} from '@/Component/fields/useScrollToInput'
import {useGoesBack} from '@/Component/hooks'
import {navigationService, preloadScreen} from '@/core'
import {takesQuote} from '../leadRules'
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

/** A quote for one lead. What was typed outlives the form until it is sent or given up, or until the pro signs out. */
export function QuoteForm({type, reqId, isFreeQuote, pageFromChat, returnProjectContent}: QuoteFormProps) {
  const project = useRequestView().project ?? noProject
  const {data: templates} = useQuoteTemplates()
  const [isBegun, setIsBegun] = useState(false)
  if (type === 'newQuote' && !isBegun) setIsBegun(true)
  const {dialog, closeDialog, start, declinePass, send, isSent, unsent, takeUnsent} = useSendQuote(
    project,
    pageFromChat,
  )
  const topUp = () => {
    closeDialog()
    navigationService.openAbove({routeName: 'BuyCredit'})
  }
  return (
    <Form<QuoteValues> onSubmit={send} subscription={nothing}>
      {({handleSubmit}) => (
        <>
          <KeptFields names={QUOTE_FIELDS} />
          {/* Whoever has only read the request has not seen what is still to be sent. */}
          {isBegun && <EndsWithBack />}
          {/* A request that has its quote needs no other. */}
          {project.id && takesQuote(project) && <FormDraft id={`quote-${project.id}`} isOver={isSent} />}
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
              <QuoteArrivedModal visible={dialog === 'arrived'} isTextCopied={unsent !== ''} onPress={takeUnsent} />
            </>
          )}
        </>
      )}
    </Form>
  )
}

/** Whoever goes back gives the quote up; other ways off the screen keep it. */
function EndsWithBack() {
  const form = useForm()
  useGoesBack(() => form.restart())
  return null
}

const noProject: ProjectDetail = {}
/** The fields and the button watch the form themselves: a key press redraws one field. */
const nothing = {}

interface QuoteFieldsProps {
  templates: readonly QuoteTemplate[]
  onSend: () => void
  /** Above the fields. */
  children: ReactNode
}

function QuoteFields({templates, onSend, children}: QuoteFieldsProps) {
  const form = useForm()
  const {frame, scrollView, content, scrollToInput, onFrameLayout} = useScrollToInput()
  // Fields that are drawn anew start with their first choices again.
  const [resets, setResets] = useState(0)
  const reset = () => {
    form.restart()
    setResets(resets + 1)
  }
  // The quote leads there.
  useEffect(() => preloadScreen('ChatScreen'), [])
  return (
    <>
      <View ref={frame} style={styles.frame} onLayout={onFrameLayout}>
        <ScrollView ref={scrollView} keyboardShouldPersistTaps="handled">
          <View ref={content} key={resets} style={[styles.fields, !children && styles.atTop]}>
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
