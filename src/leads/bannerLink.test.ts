import {fakeHttp} from '@/platform/http/fake'
import {fakeLinks} from '@/platform/links/fake'
import {openBannerLink} from './bannerLink'

jest.mock('@/buildSettings', () => ({
  ...jest.requireActual<object>('@/buildSettings'),
  CURRENT_ENV: 'release',
  MAKER_WEB_ORIGINS: ['https://maker.example'],
}))

const opened: unknown[] = []
jest.mock('@/core', () => ({
  ...jest.requireActual<object>('@/core'),
  navigationService: {navigate: (to: unknown) => opened.push(to)},
}))

beforeEach(() => {
  opened.length = 0
  fakeLinks.opened = []
  fakeHttp.reply = () => ({json: {success: true, data: 'a&b'}})
})

test.each([
  ['https://maker.example/page', 'https://maker.example/page?tnftoken=a%26b'],
  [
    'https://MAKER.example/p?utm_source=app&tnftoken=old#top',
    'https://MAKER.example/p?utm_source=app&tnftoken=a%26b#top',
  ],
])('%s opens in the app, signed in', async (link, uri) => {
  await openBannerLink(link)
  expect(opened).toEqual([{routeName: 'WebView', params: {uri}}])
})

test.each(['https://other.example/?next=https://maker.example/', 'https://maker.example.other.example/'])(
  '%s opens outside the app, without a token',
  async link => {
    await openBannerLink(link)
    expect(fakeLinks.opened).toEqual([link])
    expect(opened).toEqual([])
  },
)

test('a page opens without a token if the request for one fails', async () => {
  fakeHttp.reply = () => null
  await openBannerLink('https://maker.example/page')
  expect(opened).toEqual([{routeName: 'WebView', params: {uri: 'https://maker.example/page'}}])
})
