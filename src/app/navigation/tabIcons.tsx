import {memo, useEffect, useRef} from 'react'
import type {ComponentType, ReactNode} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {ErrorSVGIcon} from '@/Component/icons'
import {appColors, colorsV1, WIDTH} from '@/Component/tokens'
import {useAppSelector} from '@/core/hooks'
import {NumberBadge} from '@/core/navigation/NumberBadge'
import {BubbleSVGIcon, ProfileSVGIcon, RingSVGIcon} from './icons'
import type {TabIconProps} from './icons'

const ICON_SIZE = (WIDTH * 20) / 375
const BOUNCE_MS = 800
const MAX_SHOWN = 99

interface TabBarIconProps {
  icon: ComponentType<TabIconProps>
  focused?: boolean
  /** Drawn over the icon. */
  children?: ReactNode
}

export const TabBarIcon = memo(
  function TabBarIcon({icon: Icon, focused = false, children}: TabBarIconProps) {
    return (
      <View style={styles.icon}>
        <Icon color={focused ? appColors.main : undefined} height={ICON_SIZE} width={ICON_SIZE} />
        {children}
      </View>
    )
  },
  // `children` are left out, since they are new elements at every render.
  (before, after) => before.icon === after.icon && before.focused === after.focused,
)

/** Longer counts reach further over the icon's right edge. */
function badgeOf(count: number) {
  if (count > MAX_SHOWN) return {text: '99+', right: -20}
  return {text: String(count), right: count > 9 ? -12 : -5}
}

function CountBadge({count}: {count: number}) {
  const height = useRef(new Animated.Value(0)).current
  useEffect(() => {
    const step = (toValue: number, share: number) =>
      Animated.timing(height, {toValue, duration: BOUNCE_MS * share, useNativeDriver: true})
    const bounce = Animated.sequence([
      step(-8, 0.4),
      step(0, 0.2),
      step(-4, 0.15),
      step(0, 0.1),
      step(-1, 0.1),
      step(0, 0.05),
    ])
    bounce.start()
    return () => bounce.stop()
  }, [count, height])

  const {text, right} = badgeOf(count)
  return (
    <Animated.View style={[styles.badge, {right, transform: [{translateY: height}]}]}>
      <NumberBadge value={text} />
    </Animated.View>
  )
}

interface ConnectedIconProps {
  focused: boolean
}

export const ConnectedMessageCenterIcon = memo(function ConnectedMessageCenterIcon({focused}: ConnectedIconProps) {
  const count = useAppSelector(state => state.notification.status?.unreadChatMessages ?? 0)
  return (
    <View>
      <TabBarIcon focused={focused} icon={BubbleSVGIcon} />
      {count > 0 && <CountBadge count={count} />}
    </View>
  )
})

export const ConnectedNotificationIcon = memo(function ConnectedNotificationIcon({focused}: ConnectedIconProps) {
  const count = useAppSelector(state => state.notification.status?.unreadInsiteMessages ?? 0)
  return (
    <View>
      <TabBarIcon focused={focused} icon={RingSVGIcon} />
      {count > 0 && <CountBadge count={count} />}
    </View>
  )
})

export const ConnectedAccountButton = memo(function ConnectedAccountButton({focused}: ConnectedIconProps) {
  const lacksProfile = useAppSelector(({auth}) => Boolean(auth.user.userId) && auth.user.hasUserSetupProfile !== true)
  return (
    <View>
      <TabBarIcon focused={focused} icon={ProfileSVGIcon} />
      {lacksProfile && (
        <View style={styles.dot} testID="profile_missing_dot">
          <ErrorSVGIcon color={colorsV1.primarySupplierColor} height={16} width={16} />
        </View>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  icon: {width: ICON_SIZE, height: ICON_SIZE},
  badge: {position: 'absolute', top: -5},
  dot: {position: 'absolute', top: -5, right: -5},
})
