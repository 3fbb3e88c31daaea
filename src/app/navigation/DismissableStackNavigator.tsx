import {useNavigation} from '@react-navigation/native'
import {useMemo} from 'react'
import type {ComponentType} from 'react'
import {keyboard} from '@/platform/keyboard'
import type {RouteRecord, ScreenNavigation, ScreenProps} from '@/core/navigation/routes'
import {keepingScroll, returningRouter, screenOf, Stack} from '@/core/navigation/stack'

/** Adds `navigation.dismiss()` to a screen, which closes the whole group of screens at once. */
function dismissable(Screen: ComponentType<ScreenProps>) {
  return function DismissableScreen(props: ScreenProps) {
    const group = useNavigation<{getParent(): ScreenNavigation | undefined}>().getParent()
    const navigation = useMemo(
      () => ({
        ...props.navigation,
        dismiss() {
          keyboard.dismiss()
          group?.goBack()
        },
      }),
      [group, props.navigation],
    )
    return <Screen {...props} navigation={navigation} />
  }
}

const groupOptions = keepingScroll({headerShown: false})

interface GroupParams {
  screenConfigs?: readonly RouteRecord[]
}

/** Hosts the sign-in screens, which open and close together. */
export function DismissableStackNavigator({route}: ScreenProps<GroupParams>) {
  const {screenConfigs} = route.params
  const records = useMemo(
    () =>
      (Array.isArray(screenConfigs) ? screenConfigs : []).map((record: RouteRecord) => ({
        ...record,
        component: dismissable(record.component as ComponentType<ScreenProps>),
      })),
    [screenConfigs],
  )
  if (!records.length) return null
  return (
    <Stack.Navigator screenOptions={groupOptions} UNSTABLE_router={returningRouter}>
      {records.map(screenOf)}
    </Stack.Navigator>
  )
}
