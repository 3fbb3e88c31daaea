import {act, renderHook} from '@testing-library/react-native'
import {fakeHttp} from '@/platform/http/fake'
import {readAllNotification, removeNotification} from './requestHooks'

const settle = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)))

test.each([
  ['marking all notifications as read', readAllNotification, '/api/insite/messages/readall'],
  ['removing a notification', removeNotification, '/api/insite/message/7%2F8/delete'],
])('%s sends one request at a time', async (_case, useRequest, path) => {
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: false, errorMessage: 'No'}})
  const {result} = renderHook(() => useRequest())
  const send = () => result.current[1]('7/8')

  act(send)
  await settle()
  expect(fakeHttp.requests.map(({method, url}) => `${method} ${new URL(url).pathname}`)).toEqual([`POST ${path}`])
  expect(result.current[0].slice(1, 4)).toEqual([false, true, 'No'])

  fakeHttp.reply = () => new Promise(() => {})
  act(send)
  await settle()
  act(send)
  await settle()
  expect(fakeHttp.requests).toHaveLength(2)
})
