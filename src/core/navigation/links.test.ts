import {fakeLinks} from '@/platform/links/fake'
import {checkIsVakoUrl, convertOss, getYoutubeId, isMakerPage, openAddress, withoutLoginTokens} from './addresses'
import {handleDeepLink} from './links'
import {navigationService, navReset} from './service'

jest.mock('@/buildSettings', () => ({
  ...jest.requireActual<object>('@/buildSettings'),
  URL_SCHEMES: 'vakopro',
  MAKER_WEB_ORIGINS: ['https://maker.test/', 'https://try.maker.test/'],
  IMAGE_HOST_MARKER: 'files.maker',
}))
jest.mock('./service', () => ({
  ...jest.requireActual<object>('./service'),
  navReset: jest.fn(),
  navigationService: {navigate: jest.fn()},
}))

const navigate = jest.mocked(navigationService.navigate)
const reset = jest.mocked(navReset)
const settle = () => new Promise(resolve => setImmediate(resolve))

beforeEach(() => {
  navigate.mockClear()
  reset.mockClear()
  fakeLinks.opened.length = 0
  fakeLinks.missing = []
})

describe('a link that arrives while the app runs', () => {
  it.each<[link: string, routeName: string, params: object | undefined]>([
    ['vakopro://requests/123', 'SupplierRequestView', {reqId: '123'}],
    ['vakopro://supplier/requests/123', 'SupplierRequestView', {reqId: '123'}],
    ['requests/123', 'SupplierRequestView', {reqId: '123'}],
    ['vakopro://payment/payment-screen/B1/success', 'PaymentScreen', {billId: 'B1', status: 'success'}],
    ['vakopro://jobs/11/22?utm_source=sms&next=/a/b', 'RequestDetail', {requestId: '11', quoteId: '22'}],
    ['vakopro://receipt-dashboard/B1', 'PaymentReceiptDashboard', {billId: 'B1', payType: 'payme'}],
    ['vakopro://merchantPayout/P/77', 'PayoutDetail', {payoutId: '77'}],
    ['vakopro://merchantPayout/X/77', 'DealTransDetail', {usageId: '77'}],
    ['vakopro://dealTrans/D1', 'DealTransDetail', {id: 'D1'}],
    ['vakopro://dealTrans/', 'JobList', {tab: 'order'}],
    ['vakopro://requests/', 'RequestList', undefined],
    ['vakopro://notifications/?utm_source=sms', 'NotificationList', undefined],
    ['https://maker.test/dashboard/notification/', 'NotificationList', undefined],
    ['https://maker.test/bill/B7?type=atome', 'PaymentReceiptDashboard', {billId: 'B7', payType: 'atome'}],
    ['https://maker.test/bill/B7/card-verify', 'PaymentReceiptDashboard', {billId: 'B7', payType: 'stripe-3ds'}],
    ['https://maker.test/bill/B7/valueOf', 'PaymentReceiptDashboard', {billId: 'B7', payType: 'checkout'}],
    [
      'https://maker.test/bill/B7/checkout-verify-fail',
      'PaymentScreen',
      {billId: 'B7', status: 'checkout-verify-fail', isNavgoBack: true},
    ],
    // Without a screen in the app, with an invalid escape, on a subdomain: all these open as web pages.
    ...[
      'https://maker.test/zh-hk/about?x=1',
      'https://maker.test/zh-hk/biz/55',
      'https://maker.test/zh-hk/100%',
      'https://shop.maker.test/zh-hk',
    ].map((uri): [string, string, object] => [uri, 'WebView', {uri}]),
  ])('%s opens %s', (link, routeName, params) => {
    handleDeepLink(link, false)
    expect(navigate).toHaveBeenCalledWith(expect.objectContaining({routeName, ...(params && {params})}))
    expect(reset).not.toHaveBeenCalled()
  })

  it.each(['', 'vakopro://', 'vakopro://nothing/1', 'tel:+85291234567'])(
    '%p has no screen: it opens the home tabs at launch and is ignored later',
    link => {
      handleDeepLink(link, false)
      expect(reset).not.toHaveBeenCalled()
      handleDeepLink(link, true)
      expect(reset).toHaveBeenCalledWith({index: 0, routes: [{name: 'Supplier'}]})
    },
  )

  it.each(['tnftoken=U&x=1', 'x=1&nftoken=U', '%74nftoken=U&x=1'])(
    'opens a web page without the login token in the link: %s',
    query => {
      handleDeepLink(`https://maker.test/zh-hk/about?${query}`, false)
      expect(navigate).toHaveBeenCalledWith({routeName: 'WebView', params: {uri: 'https://maker.test/zh-hk/about?x=1'}})
    },
  )

  it('opens an external address outside the app, even if it contains internal links', async () => {
    const address = 'https://other.test/?from=vakopro://&see=https://maker.test/bill/B7'
    handleDeepLink(address, false)
    await settle()
    expect(fakeLinks.opened).toEqual([address])
    expect(reset).not.toHaveBeenCalled()
  })

  it('stays on the open screen if no app on the phone can open the address', async () => {
    fakeLinks.missing = ['unknown']
    handleDeepLink('unknown://place', false)
    await settle()
    expect(reset).not.toHaveBeenCalled()
  })
})

describe('a link that started the app', () => {
  it.each([
    ['vakopro://buyCredit', [{name: 'Supplier'}, {name: 'BuyCredit', params: undefined}]],
    ['vakopro://merchantPayout/P/', [{name: 'Supplier'}, {name: 'PayoutManagement', params: undefined}]],
    [
      'https://maker.test/zh-hk/about',
      [{name: 'Supplier'}, {name: 'WebView', params: {uri: 'https://maker.test/zh-hk/about'}}],
    ],
  ])('%s opens its screen above the home tabs', (link, routes) => {
    handleDeepLink(link, true)
    expect(reset).toHaveBeenCalledWith({index: 1, routes})
  })

  it.each(['vakopro://notifications/9', 'https://maker.test/dashboard/notification/9'])(
    '%s opens the notification above the list of notifications',
    link => {
      handleDeepLink(link, true)
      const routes = [{name: 'NotificationList'}, {name: 'NotificationDetail', params: {notificationId: '9'}}]
      expect(reset).toHaveBeenCalledWith({
        index: 0,
        routes: [{name: 'Supplier', state: {routes: [{name: 'Notification', state: {index: 1, routes}}]}}],
      })
    },
  )
})

it.each([
  ['https://maker.test/a', true, true],
  ['https://MAKER.test', true, true],
  ['https://shop.maker.test/a', true, false],
  ['http://maker.test/a', false, false],
  ['https://maker.test.evil.test/', false, false],
  ['https://evil.test/https://maker.test/', false, false],
  ['https://maker.test@evil.test/', false, false],
  ['https://evil.test\\@maker.test/', false, false],
])("%s is the maker's: %p, may get the session token: %p", (address, isMakers, getsSession) => {
  expect([checkIsVakoUrl(address), isMakerPage(address)]).toEqual([isMakers, getsSession])
})

it('refuses to open script, data, file and intent addresses', async () => {
  for (const address of ['javascript:alert(1)', 'data:text/html,x', 'file:///etc/hosts', 'intent://x']) {
    expect(await openAddress(address)).toBe(false)
  }
  expect(fakeLinks.opened).toEqual([])
})

it.each([
  ['https://maker.test/a?nftoken=T&x=1&tnftoken=U#end', 'https://maker.test/a?x=1#end'],
  ['/a?nftoken=T', '/a'],
  ['/a?nftoken=T&tnftoken=U&x=1', '/a?x=1'],
  [
    '/a?to=https%3A%2F%2Fmaker.test%2Fb%3Fnftoken%3DT%26y%3D1%26tnftoken%3DU&x=1',
    '/a?to=https%3A%2F%2Fmaker.test%2Fb%3Fy%3D1&x=1',
  ],
  ['Why? See /a?nftoken=T now', 'Why? See /a now'],
  ['/a?to=https://maker.test/b?tnftoken=U&x=1', '/a?to=https://maker.test/b?x=1'],
])('removes the login tokens from %s', (address, logged) => {
  expect(withoutLoginTokens(address)).toBe(logged)
})

it("extracts video ids and requests the maker's pictures in banner size", () => {
  expect([
    getYoutubeId('https://video.test/watch?v=abc&t=1'),
    getYoutubeId('https://v.test/abc?si=1#t'),
    getYoutubeId('abc'),
    getYoutubeId(undefined),
  ]).toEqual(['abc', 'abc', 'abc', ''])
  expect(convertOss('https://files.maker/a.jpg')).toBe('https://files.maker/a.jpg!banner-3x')
  expect(convertOss('https://other.test/a.jpg')).toBe('https://other.test/a.jpg')
})
