import {memo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {headerStyles} from '@/Component/bars/Header'
import {LeftSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {typography, WIDTH} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {navigationService, NumberBadge, useAppSelector} from '@/core'
import {AnonymousTag} from '../components/AnonymousTag'
import {useChatScreen} from '../conversation/ChatScreenContext'
import {checkIsAnonymousUser} from '../conversation/messageModel'
import {selectUnreadChats} from '../notifications/selectors'
import type {DealTransaction, Quote} from '../requests'
import {ContactModal} from './ContactModal'
import {MoreMenu} from './MoreMenu'
import {QuoteActionSection} from './QuoteActionSection'
import {RequestPhoneButton} from './RequestPhoneButton'

interface NavbarProps {
  /** The customer's user id. */
  consumerId: string | undefined
  convId: string | undefined
  /** Empty until the chat has signed in. */
  receiverInfo: {name?: string; logoUrl?: string} | undefined
  quoteDetail: Quote
  dealBought: boolean
  dealTransDetail: DealTransaction | ''
  defaultSelectedQuotedId?: string
  defaultSelectedOrderId?: string
}

/**
 * The largest share of the window's width that the name may take. If more buttons show beside it than expected, as
 * before the chat has connected, it shrinks to fit.
 */
const nameShare = {besideTwoIcons: 0.4186, besideOneIcon: 0.488, alone: 0.5973}

/** The header of a conversation: who the customer is, and the tools for the quote. */
export const Navbar = memo(function Navbar(props: NavbarProps) {
  const {convId, receiverInfo, quoteDetail, dealBought, dealTransDetail} = props
  const {connected, requestId} = useChatScreen()
  const isEnglish = useDisplayLocale().includes('en')
  const deal = dealTransDetail || undefined
  // A link contains only the conversation's id.
  const consumerId = props.consumerId ?? quoteDetail.consumerId ?? deal?.consumerId
  const hasTools = dealBought || Boolean(requestId)
  // No button opens this sheet yet.
  const [isContactOpen, setIsContactOpen] = useState(false)

  const hasQuoteOrDeal = dealBought || Boolean(quoteDetail.id)
  const expectsIcons = connected && hasQuoteOrDeal
  const share = expectsIcons ? (hasTools ? nameShare.besideTwoIcons : nameShare.besideOneIcon) : nameShare.alone
  const maxWidth = WIDTH * share + (isEnglish ? 10 : 0)

  const openServices = () =>
    navigationService.navigate({
      routeName: 'ConsumerServiceList',
      params: {
        consumerId,
        defaultSelectedQuotedId: props.defaultSelectedQuotedId ?? quoteDetail.id,
        defaultSelectedOrderId: props.defaultSelectedOrderId ?? deal?.id,
      },
    })

  return (
    <View style={styles.above}>
      <View style={headerStyles.container}>
        <View style={headerStyles.wrapper}>
          <BackButton />
          <UserAvatar src={receiverInfo?.logoUrl} size={40} />
          <Text role="heading" numberOfLines={1} style={[styles.name, {maxWidth}]}>
            {receiverInfo?.name}
          </Text>
          {!!receiverInfo?.name && !!consumerId && checkIsAnonymousUser(consumerId) && <AnonymousTag />}
          {hasTools && (
            <View style={styles.tools}>
              <RequestPhoneButton convId={convId} requestId={requestId} />
              <MoreMenu quoteDetail={quoteDetail} onServicesPress={openServices} />
            </View>
          )}
        </View>
      </View>
      {!!requestId && (
        <View style={styles.strip}>
          <QuoteActionSection quoteDetail={quoteDetail} />
        </View>
      )}
      {(quoteDetail.id || deal?.consumerPhone) && (
        <ContactModal
          visible={isContactOpen}
          phone={quoteDetail.phone || deal?.consumerPhone || ''}
          onClose={() => setIsContactOpen(false)}
        />
      )}
    </View>
  )
})

function BackButton() {
  const commonLabel = useCommonLabel()
  const unread = useAppSelector(selectUnreadChats)
  return (
    <Touchable onPress={() => navigationService.goBack()} aria-label={commonLabel('back')} style={styles.back}>
      <LeftSVGIcon width={16} height={16} />
      {unread > 0 && <NumberBadge value={unread > 99 ? '99+' : unread} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  // The open panel covers the messages below.
  above: {zIndex: 10},
  back: {flexDirection: 'row', alignItems: 'center', columnGap: 4, height: 44, paddingLeft: 16, paddingRight: 8},
  name: {...typography.Large, marginLeft: 8, flexShrink: 1},
  tools: {flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', paddingLeft: 8, paddingRight: 4},
  strip: {height: 36},
})
