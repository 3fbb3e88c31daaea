import {createContext, useContext, useEffect, useState} from 'react'
import type {PropsWithChildren} from 'react'
import {FormattedMessage} from 'react-intl'
import {Animated, StyleSheet, Text, View} from 'react-native'
import {getUnixTime, serviceNow} from '@/Component/texts/dateUtils'
import {useStableCallback} from '@/Component/hooks'
import {DeleteSVGIcon} from '@/Component/icons'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {colorTokens, dimensions, HEIGHT, nativeDriver, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import type {MessageId} from '../requests'
import type {DisplayMessage} from './messageModel'
import {chatComponentMessages} from './texts'

const WITHDRAW_MS = 120_000
const WITHDRAW_DOCUMENT_MS = 10_800_000
/** Gives the menu time to close before the confirmation opens. */
const MENU_CLOSE_MS = 300
const MENU_HEIGHT = 48

/** Only the pro's own recent messages can be withdrawn, once they are stored. */
function canWithdraw(message: DisplayMessage): boolean {
  const {isOwner, system, viewPhoneStatus, risk, deleted, messageId, createdAt, writtenAt = createdAt, type} = message
  if (!isOwner || system || viewPhoneStatus || risk || deleted || messageId === undefined) return false
  const age = getUnixTime(serviceNow()) - getUnixTime(writtenAt)
  return age < (type === 'PDF' ? WITHDRAW_DOCUMENT_MS : WITHDRAW_MS)
}

type OpenMenu = (message: DisplayMessage, bubble: View | null) => void
const MenuContext = createContext<OpenMenu>(() => undefined)

/** Opens the menu; for a long press on a message. */
export const useMessageMenu = () => useContext(MenuContext)

interface ProviderProps {
  /** Undefined until it has loaded. Nothing can be withdrawn before that. */
  conversationId: string | undefined
  onDeletePress: (messageId: MessageId) => void
}

/** Holds the one menu of the conversation, which opens next to the pressed bubble. */
export function MessageMenuProvider({conversationId, onDeletePress, children}: PropsWithChildren<ProviderProps>) {
  const [menu, setMenu] = useState<{messageId: MessageId; top: number}>()
  // Stable, since all bubbles use it and would otherwise re-render.
  const open = useStableCallback((message: DisplayMessage, bubble: View | null) => {
    const {messageId} = message
    if (!conversationId || messageId === undefined || !canWithdraw(message)) return
    bubble?.measureInWindow((_x, y, _width, height) => {
      const below = y + height
      // Near the lower edge of the screen it opens above the bubble instead.
      const fitsBelow = below + MENU_HEIGHT < HEIGHT - dimensions.screenSafeAreaBottom
      setMenu({messageId, top: fitsBelow ? below : Math.max(y - MENU_HEIGHT, dimensions.statusBarHeight)})
    })
  })

  const commonLabel = useCommonLabel()
  const close = () => setMenu(undefined)
  const choose = () => {
    if (!menu) return
    close()
    clock.after(MENU_CLOSE_MS, () => onDeletePress(menu.messageId))
  }

  return (
    <MenuContext.Provider value={open}>
      {children}
      <ModalLayer visible={menu !== undefined}>
        <Touchable aria-label={commonLabel('close')} style={styles.around} onPress={close} />
        {menu && <MenuPanel top={menu.top} onPress={choose} />}
      </ModalLayer>
    </MenuContext.Provider>
  )
}

function MenuPanel({top, onPress}: {top: number; onPress: () => void}) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, {toValue: 1, duration: 100, useNativeDriver: nativeDriver}).start()
  }, [opacity])
  return (
    <Animated.View style={[styles.panel, {top, opacity}]}>
      <View style={styles.pointer} />
      <Touchable onPress={onPress} style={styles.item}>
        <Text style={styles.label}>
          <FormattedMessage {...chatComponentMessages.deleteMessage} />
        </Text>
        <DeleteSVGIcon width={16} height={16} color={colorTokens.white} />
      </Touchable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  around: {...StyleSheet.absoluteFill, cursor: 'auto'},
  panel: {position: 'absolute', right: 12, minWidth: 139, paddingTop: 6},
  pointer: {
    position: 'absolute',
    top: 2,
    alignSelf: 'center',
    width: 10,
    height: 10,
    backgroundColor: colorTokens.black,
    transform: [{rotate: '45deg'}],
  },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    minHeight: 40,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colorTokens.black,
  },
  label: {...typography.Small, color: colorTokens.white},
})
