import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {InfoCircleSVGIcon} from '@/Component/icons'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {RippleIconButton} from '@/Component/buttons/RippleIconButton'
import {colorTokens, typography} from '@/Component/tokens'
import {requestAppEvent, useAppDispatch} from '@/core'
import {isWaitingForPro} from '../../leadRules'
import type {ProjectDetail} from '../../requests'
import {requirementTextStyle} from '../Requirement'
import {contactActionOf} from './contactAction'
import {ContactSheet} from './ContactSheet'
import {RevealPhoneModal} from './RevealPhoneModal'
import {useAskForPhone} from './useAskForPhone'

/** Code of the app event for a pro who opens the explanation and has never asked for a phone number. */
const FIRST_EXPLANATION = 'EQDV'

export interface ContactProps {
  /** From the quote: whether the customer agreed to share the phone number, and whether the pro has asked for it. */
  consumerPhoneShared?: boolean
  viewPhone?: boolean
  /** If set, the pro has to confirm in it before the customer is asked for the phone number. */
  confirmBidAction?: (send: () => void) => void
  requestRefresh: () => void
}

interface QuoteViewContactRowProps extends ContactProps {
  info: ProjectDetail
}

/** First row of a request in the quote view, where the pro asks for the customer's phone number and then uses it. */
export function QuoteViewContactRow({info, ...contact}: QuoteViewContactRowProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const {ask, isAsking, isTipOpen, openTip, closeTip, isSentMessageOpen, closeSentMessage} = useAskForPhone(
    info,
    contact,
  )

  const needsAcceptance = isWaitingForPro(info)
  const title = needsAcceptance ? phoneTitle : contactTitle
  const explain = () => {
    openTip()
    if (!info.askViewPhoneBefore) dispatch(requestAppEvent(FIRST_EXPLANATION, {}, true))
  }
  const button = {
    none: null,
    ask: <RippleButton outline disabled={isAsking} label={askLabel} onPress={ask} />,
    waiting: <RippleButton outline disabled label={waitingLabel} />,
    contact: <RippleButton outline label={contactLabel} onPress={() => setIsSheetOpen(true)} />,
  }[contactActionOf(contact)]

  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <View style={styles.title}>
          <Text style={styles.titleText}>
            <FormattedMessage {...title} />
          </Text>
          {!info.askViewPhone && !contact.confirmBidAction && !needsAcceptance && (
            <RippleIconButton
              size={16}
              icon={<InfoCircleSVGIcon />}
              color={colorTokens.grey50}
              aria-label={formatMessage(title)}
              onPress={explain}
            />
          )}
        </View>
        <Text selectable style={requirementTextStyle}>
          {info.phone}
        </Text>
        {needsAcceptance && info.phoneTip ? <Text style={styles.tip}>{info.phoneTip}</Text> : null}
      </View>
      {!needsAcceptance && button}

      <RevealPhoneModal visible={isTipOpen} info={info} revealPhone={ask} popModal={closeTip} />
      <ConfirmBoxModal
        isVisible={isSentMessageOpen}
        message={
          <FormattedMessage
            id="supplier.toggleRevealPhone.successMsg"
            defaultMessage="你已向客戶索取電話號碼。若客戶同意, 你才會於服務資料中看到其電話號碼; 否則電話號碼會一直隱藏。"
          />
        }
        confirmText={<FormattedMessage id="supplier.toggleRevealPhone.confirm" defaultMessage="確認" />}
        onConfirmPress={closeSentMessage}
      />
      <ContactSheet info={info} visible={isSheetOpen} onClose={() => setIsSheetOpen(false)} />
    </View>
  )
}

const phoneTitle = {id: 'requestDetail.requestRequirement.tel', defaultMessage: '電話'}
const contactTitle = {id: 'requestDetail.requestRequirement.contactMethod', defaultMessage: '聯絡方式'}

const askLabel = <FormattedMessage id="supplier.toggleRevealPhone.toggleRevealBtn" defaultMessage="索取客戶電話號碼" />
const waitingLabel = <FormattedMessage id="supplier.toggleRevealPhone.waitingToReply" defaultMessage="等待客戶回覆" />
const contactLabel = <FormattedMessage id="supplier.toggleRevealPhone.contactCustomer" defaultMessage="聯絡客戶" />

const styles = StyleSheet.create({
  // On a small phone a long button wraps below the text.
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, rowGap: 12},
  texts: {flexGrow: 1, flexShrink: 1, flexBasis: 110, rowGap: 4},
  title: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  titleText: {...typography.SmallLight, color: colorTokens.grey50},
  tip: {...typography.SmallLight, color: colorTokens.grey50},
})
