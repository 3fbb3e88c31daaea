import {memo, useRef} from 'react'
import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {Pressable, StyleSheet, Text, View} from 'react-native'
import type {ViewStyle} from 'react-native'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import {useMessageMenu} from '../MessageMenu'
import type {DisplayMessage} from '../messageModel'
import type {ConversationRow} from '../rows'
import {chatComponentMessages} from '../texts'
import {DeliveryMark, TimeLabel} from './DeliveryMark'
import {MessageContent} from './MessageContent'
import {noticeStyles} from './SystemNotice'

const LONG_PRESS_MS = 300

interface BaseBubbleProps {
  row: ConversationRow
  /** Replaces the message's text, picture or video. Buttons in it must pass on `onLongPress`, which opens the menu. */
  content?: (message: DisplayMessage, onLongPress: () => void) => ReactNode
  /** Shows the time and the delivery mark at the bottom. */
  hasFooter?: boolean
  /** Shown below the bubble, in the style of system notices. */
  notices?: readonly ReactNode[]
}

/** A message in its bubble: on the right the pro's own, on the left the customer's. */
export const BaseBubble = memo(function BaseBubble({row, content, hasFooter = true, notices = []}: BaseBubbleProps) {
  const {message} = row
  const bubble = useRef<View>(null)
  const openMenu = useMessageMenu()
  const onLongPress = () => openMenu(message, bubble.current)
  const side = message.isOwner ? styles.right : styles.left
  // Screen readers treat an accessible pressable as a single element, and would skip the buttons inside it.
  const hasButtons = !message.deleted && Boolean(content || message.image || message.video)

  return (
    <View>
      <View style={[styles.row, side, {marginBottom: row.gapBelow}]}>
        <Pressable
          ref={bubble}
          accessible={!hasButtons}
          focusable={!hasButtons}
          delayLongPress={LONG_PRESS_MS}
          onLongPress={onLongPress}
          style={[styles.bubble, shapeOf(row)]}
        >
          {message.deleted ? (
            <DeletedText isOwner={message.isOwner} />
          ) : (
            (content?.(message, onLongPress) ?? <MessageContent message={message} onLongPress={onLongPress} />)
          )}
          {hasFooter && (
            <View style={styles.footer}>
              <DeliveryMark message={message} />
              <TimeLabel date={message.createdAt} />
            </View>
          )}
        </Pressable>
        {message.isOwner && message.risk && !message.deleted && <Text style={styles.risk}>{message.riskDesc}</Text>}
      </View>
      {notices.map((notice, index) => (
        <View key={index} style={noticeStyles.card}>
          <Text style={noticeStyles.text}>{notice}</Text>
        </View>
      ))}
    </View>
  )
})

const DeletedText = ({isOwner}: {isOwner: boolean}) => (
  <Text style={styles.deleted}>
    <FormattedMessage
      {...(isOwner ? chatComponentMessages.theMessageDeleted : chatComponentMessages.theMessageHasBeenDeleted)}
    />
  </Text>
)

/** In a group of bubbles, the first and the last have a small corner radius on the side of the others. */
function shapeOf({message, joinsOlder, joinsNewer}: ConversationRow): ViewStyle {
  const shape: ViewStyle = {backgroundColor: message.isOwner ? appColors[5] : colorTokens.grey5}
  if (message.viewPhoneStatus) shape.width = WIDTH * (322 / 375)
  if (message.richMessage?.entityType === 'REQ') shape.width = WIDTH * 0.68
  if (joinsNewer && !joinsOlder) shape[message.isOwner ? 'borderBottomRightRadius' : 'borderBottomLeftRadius'] = 2
  if (joinsOlder && !joinsNewer) shape[message.isOwner ? 'borderTopRightRadius' : 'borderTopLeftRadius'] = 2
  return shape
}

const styles = StyleSheet.create({
  row: {paddingHorizontal: 4},
  left: {alignItems: 'flex-start', paddingRight: 48},
  right: {alignItems: 'flex-end', paddingLeft: 48},
  bubble: {maxWidth: '100%', padding: 8, borderRadius: 8},
  footer: {flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', columnGap: 4, marginTop: 2},
  deleted: {...typography.SmallLight, color: colorTokens.grey, marginHorizontal: 4},
  risk: {
    ...typography.Tiny,
    color: colorTokens.error,
    textAlign: 'right',
    marginTop: 4,
    marginRight: 4,
    marginBottom: 16,
  },
})
