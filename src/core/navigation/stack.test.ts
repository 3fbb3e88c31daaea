import {StackRouter} from '@react-navigation/native'
import {render} from '@testing-library/react-native'
import {createElement, Fragment, useEffect, useState} from 'react'
import type {ReactElement} from 'react'
import type {ParamListBase, StackNavigationState} from '@react-navigation/native'
import {returningRouter, screenOf} from './stack'

const mockOpen: string[] = []
jest.mock('@/Component/layers/ModalLayer', () => ({isInUse: (screen: string) => mockOpen.includes(screen)}))

const NAMES = ['Home', 'Chat', 'Lead']
const router = returningRouter(StackRouter({}))
const options = {routeNames: NAMES, routeParamList: {}, routeGetIdList: {}}

/** The routes after a `navigate`. Open screens are given by their keys, such as "Chat A" for customer A's chat. */
const routesAfter = (open: readonly string[], name: string, params: object) => {
  const routes = open.map(key => ({key, name: key.split(' ')[0]!, params: {customer: key.split(' ')[1]}}))
  const state: StackNavigationState<ParamListBase> = {
    type: 'stack',
    stale: false,
    key: 'root',
    index: routes.length - 1,
    routeNames: NAMES,
    preloadedRoutes: [],
    routes,
  }
  const next = router.getStateForAction?.(state, {type: 'NAVIGATE', payload: {name, params}} as never, options)
  return next?.routes.map(route => [route.key?.replace(/-.*/, ' (new)'), route.params])
}

test('opening a conversation never closes or reuses one with an open sheet', () => {
  screenOf({name: 'Chat', component: () => null, record: ['customer'], keepWhileInUse: true})
  const toA = {customer: 'A', quote: 2}
  const home = ['Home', {customer: undefined}]

  // No sheet is open: the chat screen is reused, and the screens above it close.
  expect(routesAfter(['Home', 'Chat B', 'Lead'], 'Chat', toA)).toEqual([home, ['Chat B', toA]])
  mockOpen.push('Chat B')
  expect(routesAfter(['Home', 'Chat B'], 'Chat', toA)).toEqual([home, ['Chat B', {customer: 'B'}], ['Chat (new)', toA]])
  mockOpen.length = 0
  // Customer A's own screen beneath is reused, with the new parameters.
  expect(routesAfter(['Home', 'Chat A', 'Chat B', 'Lead'], 'Chat', toA)).toEqual([home, ['Chat A', toA]])
})

test('a screen for another record mounts only after the previous one has cleaned up', () => {
  let stored = 'A'
  const found: string[] = []
  const Order = ({id}: {id: string}) => {
    const [storedAtMount] = useState(stored)
    useEffect(() => {
      found.push(storedAtMount)
      stored = id
      return () => {
        stored = ''
      }
    }, [id, storedAtMount])
    return null
  }
  const {layout} = screenOf({name: 'Order', component: () => null, record: ['id']}).props as {
    layout: (screen: object) => ReactElement
  }
  // Each record has its own key, as when the next one opens in a new screen while the previous one closes.
  const open = (id: string) =>
    createElement(
      Fragment,
      null,
      createElement(Fragment, {key: id}, layout({route: {params: {id}}, children: createElement(Order, {id})})),
    )
  const {rerender} = render(open('A'))
  rerender(open('B'))
  expect(found).toEqual(['A', ''])
})
