import {fakeHttp} from '@/platform/http/fake'
import {fakeStorage} from '@/platform/storage/fake'
import {currentStage} from '../navigation/service'
import {previousSessionError} from '../session/owner'
import {getApi, postApi} from './api'
import {fetchApi} from './client'

jest.mock('../navigation/service', () => ({currentStage: jest.fn(() => 'work')}))

beforeEach(() => {
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true}})
  fakeStorage.values.clear()
  fakeStorage.secrets.clear()
})

test('a request carries the stored token and language, and its parameters in alphabetical order', async () => {
  fakeStorage.secrets.set('nftoken', 'T1')
  fakeStorage.values.set('locale', 'en')
  await getApi('/api/chat', {params: {limit: 20, id: [1, 2], consumer: false, none: undefined}})
  expect(fakeHttp.requests[0]).toMatchObject({
    url: expect.stringMatching(/\/api\/chat\?consumer=false&id=1&id=2&limit=20$/),
    headers: {Cookie: 'nftoken=T1; localeId=en; nfcountry=HK', 'X-QV-Token': 'T1', 'X-QV-Locale': 'en'},
  })
})

test.each([
  ['/cms/prismic/dashboard/contract', '/prismic/dashboard/contract'],
  ['/internalEvent/api/events', '/api/events'],
  ['/ai-assistant/ask', '/ai-assistant/ask'],
  ['/api/job', '/api/job'],
])('%s is sent to its own service as %s', async (path, sent) => {
  await getApi(path)
  expect(new URL(fakeHttp.requests[0]?.url ?? '', 'http://x').pathname).toBe(sent)
})

test('a refused request rejects with the reply, adding a default message if it has none', async () => {
  const refused = {success: false, errorMessage: '餘額不足'}
  fakeHttp.reply = () => ({json: refused})
  await expect(getApi('/x')).rejects.toEqual(refused)
  fakeStorage.values.set('locale', 'en')
  fakeHttp.reply = () => ({status: 500, json: {success: false, errorMessage: null}})
  const errorMessage = 'We could not complete this. Please try again later.'
  await expect(postApi('/x')).rejects.toEqual({success: false, errorMessage, status: 500})
})

test('a screen below the sign-in is not told that its session has ended', async () => {
  const ended = {success: false, errorCode: '00000'}
  fakeHttp.reply = () => ({json: ended})
  await expect(getApi('/x')).rejects.toMatchObject(ended)
  jest.mocked(currentStage).mockReturnValue('signIn')
  await expect(getApi('/x')).rejects.toEqual(previousSessionError())
  await expect(postApi('/x')).rejects.toMatchObject(ended)
})

test('a token in the data replaces the stored one and is not sent in the body', async () => {
  fakeStorage.secrets.set('nftoken', 'OLD')
  await postApi('/x', {data: {nftoken: 'NEW', a: 1}})
  expect(fakeHttp.requests[0]).toMatchObject({body: '{"a":1}', headers: {'X-QV-Token': 'NEW'}})
})

test.each(['..', '.'])('a request with the id "%s" is not sent, since it would go to another path', async id => {
  const notFound = {success: false, status: 404}
  const path = `/api/quote/${encodeURIComponent(id)}`
  await expect(getApi(path, {params: {offset: 0}})).rejects.toMatchObject(notFound)
  await expect(postApi(`${path}/chat/send`)).rejects.toMatchObject(notFound)
  await expect(fetchApi('post', path)).rejects.toMatchObject({error: notFound})
  expect(fakeHttp.requests).toEqual([])
})
