import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {Animated, StyleSheet, Text, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {SuccessSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, DIM_COLOR, nativeDriver, typography, WIDTH} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {chatComponentMessages, chatScreenMessages} from '../texts'

const SHOWN_MS = 5000

/** Fades in and, after a while, out again. Showing the notice again meanwhile does not prolong it. */
function useFading(duration: number, onGone: () => void) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const fadeTo = (toValue: number) => Animated.timing(opacity, {toValue, duration, useNativeDriver: nativeDriver})
    fadeTo(1).start()
    return clock.after(SHOWN_MS, () => fadeTo(0).start(onGone))
  }, [opacity, duration, onGone])
  return opacity
}

interface SnackBarProps {
  content: ReactNode
  containerStyles?: StyleProp<ViewStyle>
  onDismiss: () => void
}

/** The chat's own snackbar, not the app-wide one. */
export function SnackBar({content, containerStyles, onDismiss}: SnackBarProps) {
  const opacity = useFading(300, onDismiss)
  return (
    <Animated.View role="status" style={[styles.snackBar, containerStyles, {opacity}]}>
      <Text style={styles.snackText}>{content}</Text>
    </Animated.View>
  )
}

export const MessageDeletedSnackbar = ({onDismiss}: {onDismiss: () => void}) => (
  <SnackBar
    content={<FormattedMessage {...chatComponentMessages.deleted} />}
    containerStyles={styles.overFooter}
    onDismiss={onDismiss}
  />
)

export function CopiedToastMessage({onClose}: {onClose: () => void}) {
  const opacity = useFading(150, onClose)
  return (
    <Animated.View role="status" style={[styles.toast, {opacity}]}>
      <SuccessSVGIcon width={18} height={18} color={appColors[20]} />
      <Text style={styles.toastText}>
        <FormattedMessage {...chatScreenMessages.customerPhoneCopied} />
      </Text>
    </Animated.View>
  )
}

/** Covers the conversation while it is disconnected and no longer reconnects by itself. */
export const ReconnectOverlay = ({
  loading = false,
  onReconnectPress,
}: {
  loading?: boolean
  onReconnectPress: () => void
}) => (
  <View style={styles.overlay}>
    {loading ? (
      <EntryLoading size="small" />
    ) : (
      <Button
        color="appColor"
        label={<FormattedMessage {...chatComponentMessages.reconnect} />}
        onPress={onReconnectPress}
      />
    )}
  </View>
)

const styles = StyleSheet.create({
  snackBar: {marginHorizontal: 16, padding: 16, borderRadius: 8, backgroundColor: colorTokens.blackOverlay70},
  snackText: {...typography.Small, color: colorTokens.white},
  overFooter: {position: 'absolute', left: 0, right: 0, bottom: 8, zIndex: 1},
  toast: {
    position: 'absolute',
    left: 22,
    bottom: 16,
    zIndex: 1,
    width: WIDTH - 44,
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    backgroundColor: colorTokens.white,
    boxShadow: '0 0 20px #1325481A',
  },
  toastText: {...typography.Small},
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DIM_COLOR,
  },
})
