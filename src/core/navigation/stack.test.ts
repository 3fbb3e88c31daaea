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

/** Each screen is its own key, such as "Chat A". */
const after = (open: readonly string[], name: string, params: object) => {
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

test('opening a conversation never closes or uses one with an open sheet', () => {
  screenOf({name: 'Chat', component: () => null, record: ['customer'], staysInUse: true})
  const toA = {customer: 'A', quote: 2}
  const home = ['Home', {customer: undefined}]

  // No sheet is open: the one screen serves, and what lies above goes.
  expect(after(['Home', 'Chat B', 'Lead'], 'Chat', toA)).toEqual([home, ['Chat B', toA]])
  mockOpen.push('Chat B')
  expect(after(['Home', 'Chat B'], 'Chat', toA)).toEqual([home, ['Chat B', {customer: 'B'}], ['Chat (new)', toA]])
  mockOpen.length = 0
  // The one that waits beneath shows what it is now asked for.
  expect(after(['Home', 'Chat A', 'Chat B', 'Lead'], 'Chat', toA)).toEqual([home, ['Chat A', toA]])
})

test("a screen that opens as another of its kind closes finds nothing of that one's record", () => {
  let stored = 'A'
  const found: string[] = []
  const Order = ({id}: {id: string}) => {
    const [known] = useState(stored)
    useEffect(() => {
      found.push(known)
      stored = id
      return () => {
        stored = ''
      }
    }, [id, known])
    return null
  }
  const {layout} = screenOf({name: 'Order', component: () => null, record: ['id']}).props as {
    layout: (screen: object) => ReactElement
  }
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
