import {useMemo} from 'react'
import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {addHour, isAfter, serviceNow} from '@/Component/texts/dateUtils'
import {OwnText} from '@/Component/texts/OwnText'
import {CopySVGIcon, CrossSVGIcon, TelephoneSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {BugReporter, triggerError, UniversalTracker, useAppDispatch} from '@/core'
import {callCustomer} from '@/leads'
import {copyText} from '@/platform/clipboard'
import {BaseBubble} from '../conversation/components/BaseBubble'
import type {PhoneBubbleInputs} from '../conversation/components/MessagesBubble'
import type {ConversationRow} from '../conversation/rows'
import type {ViewPhoneStatus} from '../requests'
import {phoneRequestBubbleMessages as messages} from './phoneTexts'

const ANSWER_HOURS = 1
const HIDDEN_DIGITS = 4

/**
 * The status, or "expired" for a request that has waited too long. A bubble computes it only once, so a request that
 * expires while it is on the screen still shows as waiting.
 */
export function phoneStateOf({status, txCreatedTime}: Pick<ViewPhoneStatus, 'status' | 'txCreatedTime'>) {
  if (status !== 'wait') return status
  const expiresAt = addHour(txCreatedTime, ANSWER_HOURS)
  return !expiresAt || isAfter(serviceNow(), expiresAt) ? 'expired' : 'wait'
}

export const maskedPhone = (countryCode: string, phone: string) => {
  const hidden = Math.min(HIDDEN_DIGITS, phone.length)
  return `${countryCode} ${phone.slice(0, phone.length - hidden)}${'*'.repeat(hidden)}`
}

interface PhoneRequestBubbleProps extends PhoneBubbleInputs {
  row: ConversationRow
}

/** The pro's request for the customer's phone number, and its outcome. */
export function PhoneRequestBubble({row, consumerInfo, onCallPress, onPhoneCopied}: PhoneRequestBubbleProps) {
  const {viewPhoneStatus, isOwner} = row.message
  const {status = '', txCreatedTime} = viewPhoneStatus ?? {}
  const state = useMemo(() => phoneStateOf({status, txCreatedTime}), [status, txCreatedTime])
  return (
    <BaseBubble
      row={row}
      hasFooter={false}
      notices={notices[state]}
      content={() => (
        <View style={styles.content}>
          <Title state={state} countryCode={consumerInfo.countryCode} phone={consumerInfo.phone} />
          <Text style={styles.explanation}>
            <FormattedMessage
              {...(state === 'wait' ? messages.askPhoneToConsumerContent : messages.privacyProtectContent)}
            />
          </Text>
          {outcomes[state]}
          {state === 'yes' && isOwner && (
            <PhoneActions {...consumerInfo} onCallPress={onCallPress} onPhoneCopied={onPhoneCopied} />
          )}
        </View>
      )}
    />
  )
}

function Title({state, countryCode, phone}: {state: string; countryCode: string; phone: string}) {
  const isUnapproved = state === 'wait' || state === 'expired' || state === 'no'
  if (!isUnapproved && state !== 'yes') return null
  return (
    <Text style={styles.title}>
      {isUnapproved ? (
        <FormattedMessage {...messages.askPhoneToConsumer} />
      ) : (
        <FormattedMessage
          id="componentV2.giftChat.phoneRequestBubble.phoneNumberTitle"
          defaultMessage="客戶電話號碼：{phone}"
          values={{phone: maskedPhone(countryCode, phone)}}
        />
      )}
    </Text>
  )
}

type PhoneActionsProps = PhoneBubbleInputs['consumerInfo'] & Pick<PhoneBubbleInputs, 'onCallPress' | 'onPhoneCopied'>

function PhoneActions({consumerId, countryCode, phone, onCallPress, onPhoneCopied}: PhoneActionsProps) {
  const dispatch = useAppDispatch()
  const track = (operation: 'Call' | 'Copy') =>
    // The two spaces belong to the event's name.
    UniversalTracker.mpEventTrack('Phone  Operate', {
      business_model: 'Lead',
      consumer_id: consumerId,
      operate_type: operation,
    })

  const dial = async () => {
    track('Call')
    if (await callCustomer(countryCode + phone)) onCallPress()
    else dispatch(triggerError({errorMessage: '無法撥打電話 (Unable to make calls)'}))
  }
  const copy = () => {
    track('Copy')
    copyText(countryCode + phone).then(onPhoneCopied, BugReporter.logError)
  }
  const commonProps = {
    size: 'tiny',
    variant: 'outlined',
    color: 'appColor',
    // The number arrives a moment after the customer has agreed.
    disabled: !phone,
    containerStyle: styles.action,
  } as const
  return (
    <View style={styles.actions}>
      <Button
        {...commonProps}
        leftIcon={<TelephoneSVGIcon color={appColors.main} />}
        onPress={() => void dial()}
        label={<FormattedMessage {...messages.call} />}
      />
      <Button
        {...commonProps}
        leftIcon={<CopySVGIcon color={appColors.main} />}
        onPress={copy}
        label={<FormattedMessage {...messages.copy} />}
      />
    </View>
  )
}

const Outcome = ({icon, children}: {icon?: ReactNode; children: ReactNode}) => (
  <View style={[styles.outcome, !!icon && styles.refused]}>
    {icon}
    <Text style={styles.outcomeText}>{children}</Text>
  </View>
)

const outcomes: Record<string, ReactNode> = {
  wait: (
    <Outcome>
      <FormattedMessage {...messages.waitingConsumerReply} />
    </Outcome>
  ),
  expired: (
    <Outcome>
      <FormattedMessage {...messages.customerNoResponse} />
    </Outcome>
  ),
  no: (
    <Outcome icon={<CrossSVGIcon width={16} height={16} color={colorTokens.grey50} />}>
      <FormattedMessage {...messages.rejectToShow} />
    </Outcome>
  ),
}

const notices: Record<string, ReactNode[]> = {
  expired: [
    <FormattedMessage key="expired" {...messages.theEnquiryIsExpired} />,
    <FormattedMessage key="again" {...messages.theEnquiryIsExpiredWarning} />,
  ],
  no: [
    <OwnText key="refused" {...messages.customerRejectPhoneEnqriry} />,
    <OwnText key="goOn" {...messages.continueTalkWithTextAndAudio} />,
  ],
}

const styles = StyleSheet.create({
  content: {padding: 8, rowGap: 8},
  title: {...typography.BodyTitle},
  explanation: {...typography.SmallLight, color: colorTokens.grey50},
  outcome: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 4,
    padding: 8,
    borderRadius: 8,
    backgroundColor: colorTokens.white,
  },
  refused: {backgroundColor: colorTokens.grey10},
  outcomeText: {...typography.Small, color: colorTokens.grey50},
  actions: {flexDirection: 'row', columnGap: 8},
  action: {flex: 1},
})
