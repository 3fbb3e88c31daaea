import {fakeAppState} from '@/platform/app-state/fake'
import {fakeBack} from '@/platform/back/fake'
import {fakeLinks} from '@/platform/links/fake'
import {fakePush} from '@/platform/push/fake'
import {cancelEventPolling, initializeEventPolling} from '../core/actions/liveEvents'
import {appRefreshWithLink, initialSetup} from '../core/shell/actions'
import {launch} from './launch'

const dispatch = jest.fn()
let release: () => void

beforeEach(() => {
  jest.useFakeTimers()
  dispatch.mockClear()
  fakeLinks.initial = null
  release = launch(dispatch)
})
afterEach(() => release())

const sent = () => dispatch.mock.calls.map(([action]) => action as object)
const afterStart = () => jest.advanceTimersByTimeAsync(350)

it('starts once, with the link that opened the app', async () => {
  release()
  fakeLinks.initial = 'vakopro://jobs'
  release = launch(dispatch)
  await afterStart()
  expect(sent()).toEqual([initialSetup('vakopro://jobs')])
})

it('starts once, with the link of the notification that opened the app', async () => {
  fakePush.click('vakopro://chat/1')
  await afterStart()
  expect(sent()).toEqual([initialSetup('vakopro://chat/1')])
})

it('opens later links and notifications, and polls for live events only in the foreground', async () => {
  await afterStart()
  dispatch.mockClear()
  fakeLinks.arrive('vakopro://jobs')
  fakePush.click(undefined)
  fakeAppState.become('background')
  fakePush.click('vakopro://chat/1')
  fakeAppState.become('active')
  expect(sent()).toEqual([
    appRefreshWithLink('vakopro://jobs', true),
    cancelEventPolling(),
    appRefreshWithLink('vakopro://chat/1', false),
    initializeEventPolling(),
  ])
})

it('keeps the back button from closing the app until the listeners are removed', () => {
  expect(fakeBack.press()).toBe(true)
  release()
  expect(fakeBack.press()).toBe(false)
})
