import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import type {
  BottomTabBarButtonProps,
  BottomTabNavigationOptions,
  BottomTabScreenProps,
} from '@react-navigation/bottom-tabs'
import type {ParamListBase} from '@react-navigation/native'
import {useMemo} from 'react'
import type {ComponentType} from 'react'
import {FormattedMessage} from 'react-intl'
import {Pressable, StyleSheet, Text, View} from 'react-native'
import type {ViewStyle} from 'react-native'
import {throttle, useLimitedPress} from '@/Component/buttons/pressLimits'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {device} from '@/platform/device'
import {homeTabs} from '../registry'
import type {HomeTab} from '@/core/navigation/service'
import {TAB_BAR_HEIGHT} from '@/core/navigation/tabs'
import {ListRoundSVGIcon, OrderSVGIcon} from './icons'
import {ConnectedAccountButton, ConnectedMessageCenterIcon, ConnectedNotificationIcon, TabBarIcon} from './tabIcons'

const Tab = createBottomTabNavigator<ParamListBase>()

interface TabConfig {
  name: HomeTab
  icon: ComponentType<{focused: boolean}>
  id: string
  defaultMessage: string
}

const TABS: readonly TabConfig[] = [
  {
    name: 'Invitation',
    icon: ({focused}) => <TabBarIcon focused={focused} icon={ListRoundSVGIcon} />,
    id: 'navigation.tab.supplier.requests',
    defaultMessage: '服務需求',
  },
  {
    name: 'Jobs',
    icon: ({focused}) => <TabBarIcon focused={focused} icon={OrderSVGIcon} />,
    id: 'navigation.tab.supplier.inbox',
    defaultMessage: '我的項目',
  },
  {
    name: 'MessageCenter',
    icon: ConnectedMessageCenterIcon,
    id: 'navigation.tab.supplier.messageCenter',
    defaultMessage: '訊息',
  },
  {
    name: 'Notification',
    icon: ConnectedNotificationIcon,
    id: 'navigation.tab.supplier.notification',
    defaultMessage: '通知中心',
  },
  {
    name: 'SupplierSettings',
    icon: ConnectedAccountButton,
    id: 'navigation.tab.supplier.profile',
    defaultMessage: '賬戶',
  },
]

/** Options for a tab bar that is drawn over its screens as a rounded panel. */
export function useBottomTabHook(background: string = colorTokens.white) {
  return useMemo(
    () => ({
      defaultBottomTabProps: {
        screenOptions: {
          headerShown: false,
          tabBarHideOnKeyboard: true,
          tabBarStyle: styles.bar,
          tabBarItemStyle: styles.item,
          tabBarBackground: () => (
            <View style={[styles.fill, {backgroundColor: background}]}>
              <View style={styles.panel} />
            </View>
          ),
        } satisfies BottomTabNavigationOptions,
      },
    }),
    [background],
  )
}

const tabButton = ({icon: Icon, id, defaultMessage}: TabConfig) =>
  function TabButton({
    onPress,
    onLongPress,
    testID,
    role,
    style,
    'aria-selected': focused = false,
  }: BottomTabBarButtonProps) {
    const press = useLimitedPress(onPress, throttle, 0)
    return (
      <Pressable
        aria-selected={focused}
        onLongPress={onLongPress}
        onPress={press}
        role={role}
        style={[style, styles.button]}
        testID={testID}
      >
        {/* The bar does not grow with the phone's text size. */}
        <Text maxFontSizeMultiplier={1} numberOfLines={1} style={styles.label}>
          <FormattedMessage defaultMessage={defaultMessage} id={id} />
        </Text>
        <View style={styles.iconContainer}>
          <Icon focused={focused} />
        </View>
      </Pressable>
    )
  }

/** Hides the screens of the other tabs: in a browser the Tab key would still reach them, although they are covered. */
const covered = device.isBrowser ? ({visibility: 'hidden'} as ViewStyle) : undefined

const tabs = TABS.map(tab => {
  const tabBarButton = tabButton(tab)
  const options = ({navigation}: BottomTabScreenProps<ParamListBase>): BottomTabNavigationOptions => {
    const {routes, index} = navigation.getState()
    return {tabBarButton, sceneStyle: routes[index]?.name === tab.name ? undefined : covered}
  }
  return {name: tab.name, options}
})

export function SupplierTabNavigator() {
  const {defaultBottomTabProps} = useBottomTabHook()
  return (
    <Tab.Navigator initialRouteName="Invitation" {...defaultBottomTabProps}>
      {tabs.map(({name, options}) => (
        <Tab.Screen component={homeTabs[name]} key={name} name={name} options={options} />
      ))}
    </Tab.Navigator>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    height: TAB_BAR_HEIGHT,
    paddingTop: device.isNotchedIphone ? 8 : 4,
    paddingBottom: device.isNotchedIphone ? device.safeAreaBottom : 0,
    borderTopWidth: 0,
    shadowColor: 'white',
    shadowOpacity: 0,
    elevation: 0,
  },
  item: {
    paddingBottom: device.isNotchedIphone ? 0 : 8,
    // On small phones each tab is as wide as its name, so that long names get more room.
    ...(WIDTH < 360 && {flexBasis: 'auto'}),
  },
  fill: {...StyleSheet.absoluteFill},
  panel: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colorTokens.white,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: 'rgba(19, 37, 72, 0.06)',
    shadowColor: 'rgb(19, 37, 72)',
    shadowOffset: {width: 0, height: 0},
    shadowOpacity: 0.1,
    shadowRadius: 30,
  },
  // Reversed, so that the icon is on top but a screen reader reads its count after the tab's name.
  button: {padding: 0, flexDirection: 'column-reverse', justifyContent: 'center'},
  iconContainer: {paddingBottom: 4},
  // Room for descenders, which would otherwise be cut off.
  label: {...typography.Micro, textAlign: 'center', paddingBottom: 2},
})
