import {getKeyboardHeight} from '@/Component/hooks'
import {colorTokens} from '@/Component/tokens'
import {device} from '@/platform/device'
import type {RouteRecord, ScreenOptions} from './routes'
import {keepingScroll, returningRouter, screenOf, Stack} from './stack'

interface StackConfig {
  screenOptions?: ScreenOptions
}

const PLAIN_HEIGHT = 56
/** Height of the native tab bar and the home indicator beneath it. */
const NOTCHED_HEIGHT = 49 + device.safeAreaBottom

export const TAB_BAR_HEIGHT = device.isNotchedIphone ? NOTCHED_HEIGHT : PLAIN_HEIGHT

/** Keeps the screens of a tab's stack clear of the tab bar, which is drawn over them. */
export function useBottomNestedStackHook() {
  const [keyboardHeight] = getKeyboardHeight()
  // The bar hides while the keyboard shows.
  const paddingBottom = keyboardHeight > 0 ? 0 : TAB_BAR_HEIGHT
  return {
    nestedStackConfigs: <Config extends StackConfig>(config: Config): Config => ({
      ...config,
      screenOptions: {...config.screenOptions, contentStyle: {paddingBottom, backgroundColor: colorTokens.white}},
    }),
  }
}

/** The stack of one home tab; its first route is the one that the tab opens with. */
export function tabStack(routes: readonly RouteRecord[]) {
  function TabStack() {
    const {screenOptions} = useBottomNestedStackHook().nestedStackConfigs({screenOptions: {headerShown: false}})
    return (
      <Stack.Navigator screenOptions={keepingScroll(screenOptions)} UNSTABLE_router={returningRouter}>
        {routes.map(screenOf)}
      </Stack.Navigator>
    )
  }
  return Object.assign(TabStack, {preload: () => routes[0]?.component.preload?.()})
}
