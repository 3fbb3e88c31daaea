import {usePreventRemove, useRoute} from '@react-navigation/native'
import type {NavigationAction} from '@react-navigation/native'
import {useState} from 'react'
import {navigationService, sessionOwner} from '@/core'
import {useLayer} from './useLayer'

/** Whatever closes the screen, be it a notification, waits until its user has decided about what is not saved. */
export function useLeaveGuard(hasUnsaved: () => boolean) {
  const {name, params} = useRoute()
  const [writer] = useState(sessionOwner.get)
  const way = useLayer<NavigationAction>()

  usePreventRemove(true, ({data: {action}}) => {
    if (sessionOwner.get() !== writer || !hasUnsaved()) return navigationService.dispatch(action)
    // What lies above would cover the question.
    if (!navigationService.isShown(name)) navigationService.navigate({routeName: name, params})
    way.open(action)
  })
  return {isAsking: way.isOpen, stay: way.close, leave: () => way.item && navigationService.dispatch(way.item)}
}
