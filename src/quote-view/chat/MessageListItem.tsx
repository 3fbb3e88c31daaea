import {memo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {LinkedText, Picture} from '@/chat/tools'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {DocumentSVGIcon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {formatDate} from '@/Component/texts/format'
import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {isWebAddress, openAddress, useAppSelector} from '@/core'
import type {QuoteChatMessage} from '../messages'
import {SystemMessage} from './SystemMessage'

interface MessageProps {
  message: QuoteChatMessage
  isOwn: boolean
}

/** Renders a message according to its type. Unknown types, and messages without content, render nothing. */
export const MessageListItem = memo(function MessageListItem(props: MessageProps) {
  const {message, isOwn} = props
  if (message.system) return <SystemMessage message={message} />
  const content = contentOf(message, isOwn)
  return content && <MessageRow {...props}>{content}</MessageRow>
})

function contentOf({type, message, attachmentUrl, richMessage}: QuoteChatMessage, isOwn: boolean): ReactNode {
  switch (type) {
    case 'TEXT':
      return (
        <View style={[styles.bubble, isOwn && styles.own]}>
          <LinkedText isSelectable text={message ?? ''} isOwner={isOwn} />
        </View>
      )
    case 'IMAGE':
      return attachmentUrl && isWebAddress(attachmentUrl) ? (
        <Picture key={attachmentUrl} address={attachmentUrl} resizeMode="cover" style={styles.tile} />
      ) : null
    case 'PDF':
      return attachmentUrl ? <PdfMessage address={attachmentUrl} /> : null
    case 'RICH_TEXT':
      return richMessage ? <RichMessage item={richMessage} /> : null
    default:
      return null
  }
}

function MessageRow({message: {senderId, timestamp, viewed}, isOwn, children}: MessageProps & {children: ReactNode}) {
  const time = <Text style={styles.label}>{formatDate(new Date(timestamp * 1000), 'HH:mm')}</Text>
  return isOwn ? (
    <View style={[styles.row, styles.ownRow]}>
      <View style={styles.labels}>
        {viewed && (
          <Text style={styles.label}>
            <FormattedMessage id="quote.quoteView.chat.read" defaultMessage="已讀" />
          </Text>
        )}
        {time}
      </View>
      {children}
    </View>
  ) : (
    <View style={styles.row}>
      <SenderLogo senderId={senderId} />
      {children}
      {time}
    </View>
  )
}

function SenderLogo({senderId}: {senderId: string}) {
  const src = useAppSelector(state => state.chat.sendersLogoUrl[senderId])
  return (
    <View style={styles.logo}>
      <UserAvatar src={src} size={24} useSquare />
    </View>
  )
}

function PdfMessage({address}: {address: string}) {
  const commonLabel = useCommonLabel()
  // The address comes from another person, so only web pages are opened.
  const open = () => {
    if (isWebAddress(address)) void openAddress(address)
  }
  return (
    <Touchable aria-label={commonLabel('openDocument')} onPress={open} style={[styles.tile, styles.document]}>
      <DocumentSVGIcon width={48} height={48} color={appColors.main} />
    </Touchable>
  )
}

function RichMessage({item}: {item: NonNullable<QuoteChatMessage['richMessage']>}) {
  const {subject, description, priceType, price, unit} = item
  return (
    <View style={styles.card}>
      <Text numberOfLines={1} style={typography.BodyTitle}>
        {subject}
      </Text>
      {!!description && (
        <Text numberOfLines={2} style={styles.description}>
          {description}
        </Text>
      )}
      <QuotePriceLabel
        priceType={priceType}
        price={price ? price / 100 : undefined}
        priceInfo={priceType === 'FIXED' ? unit?.label : undefined}
        textStyle={typography.BodyRegular}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', columnGap: 8, paddingHorizontal: 16, marginTop: 8},
  ownRow: {justifyContent: 'flex-end'},
  labels: {alignItems: 'flex-end'},
  label: {...typography.Tiny, flexShrink: 0, color: colorTokens.grey},
  logo: {alignSelf: 'flex-start'},
  bubble: {
    flexShrink: 1,
    maxWidth: '90%',
    paddingVertical: 8,
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: colorTokens.grey5,
  },
  own: {backgroundColor: appColors[5]},
  tile: {width: 120, height: 120, borderRadius: 12, overflow: 'hidden', backgroundColor: colorTokens.grey5},
  document: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
  },
  card: {
    width: '73.6%',
    flexShrink: 1,
    padding: 12,
    rowGap: 4,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
  },
  description: {...typography.SmallLight, color: colorTokens.grey50},
})
