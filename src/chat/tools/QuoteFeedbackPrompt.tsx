import {useImperativeHandle} from 'react'
import type {Ref} from 'react'
import {defineMessages, FormattedMessage, useIntl} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {QuestionSVGIcon, RightSVGIcon, SuccessSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, shadow, typography, WIDTH} from '@/Component/tokens'
import type {Quote} from '../requests'
import type {QuoteFeedbackEventType} from './requests'
import {useQuoteFeedback} from './useQuoteFeedback'

const questions = defineMessages<QuoteFeedbackEventType>({
  IS_TARGET_CUSTOMER: {id: 'componentV2.quoteFeedback.isTargetCustomer', defaultMessage: '客戶是你的目標用戶嗎?'},
  CUSTOMER_ENGAGED_MISCONDUCT: {
    id: 'componentV2.quoteFeedback.customerEngagedMisconduct',
    defaultMessage: '客戶在溝通上有否出現不禮貌的情況?',
  },
  PRO_ENGAGED_MISCONDUCT: {id: 'componentV2.quoteFeedback.proEngagedMisconduct', defaultMessage: '專家是否有不當行為?'},
})

const texts = defineMessages({
  completed: {id: 'componentV2.quoteFeedback.completed', defaultMessage: '感謝你的意見'},
  yes: {id: 'componentV2.quoteFeedback.yes', defaultMessage: '是'},
  no: {id: 'componentV2.quoteFeedback.no', defaultMessage: '否'},
})

export interface QuoteFeedbackHandle {
  triggerCustomerEngagedMisConductFeedback: () => void
  triggerProEngagedMisConductFeedback: () => void
}

interface QuoteFeedbackPromptProps {
  quoteDetail: Quote
  /** The customer's user id. */
  receiverId: string | undefined
  ref?: Ref<QuoteFeedbackHandle>
}

/** A small card over the messages with a question for the pro, who may leave it unanswered. */
export function QuoteFeedbackPrompt({quoteDetail, receiverId, ref}: QuoteFeedbackPromptProps) {
  const {formatMessage} = useIntl()
  const {prompt, isCollapsed, expand, answer, interrupt} = useQuoteFeedback(quoteDetail, receiverId)
  useImperativeHandle(
    ref,
    () => ({
      triggerCustomerEngagedMisConductFeedback: () => interrupt('CUSTOMER_ENGAGED_MISCONDUCT'),
      triggerProEngagedMisConductFeedback: () => interrupt('PRO_ENGAGED_MISCONDUCT'),
    }),
    [interrupt],
  )

  if (!prompt) return null
  const isAnswered = prompt.step === 'thanking'
  const small = {size: 'tiny', variant: 'outlined', color: 'appColor', disabled: prompt.step === 'posting'} as const
  const text = formatMessage(isAnswered ? texts.completed : questions[prompt.question])
  const Icon = isAnswered ? SuccessSVGIcon : QuestionSVGIcon
  const icon = <Icon width={18} height={18} color={appColors.main} />
  if (isCollapsed) {
    return (
      <Touchable onPress={expand} aria-label={text} aria-expanded={false} style={styles.card}>
        {icon}
        <RightSVGIcon width={16} height={16} color={colorTokens.grey} />
      </Touchable>
    )
  }
  return (
    <View role="status" style={[styles.card, styles.expanded]}>
      {icon}
      <Text style={styles.text}>{text}</Text>
      {!isAnswered && (
        <>
          <Button {...small} label={<FormattedMessage {...texts.yes} />} onPress={() => void answer('yes')} />
          <Button {...small} label={<FormattedMessage {...texts.no} />} onPress={() => void answer('no')} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'flex-start',
    marginLeft: 16,
    marginBottom: 16,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    padding: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    backgroundColor: colorTokens.white,
    ...shadow.cardShadow,
  },
  expanded: {width: WIDTH - 44},
  text: {...typography.Small, flex: 1},
})
