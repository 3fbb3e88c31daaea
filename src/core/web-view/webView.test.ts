import {fakeLinks} from '@/platform/links/fake'
import {fakeShare} from '@/platform/share/fake'
import {handlePageMessage} from './bridge'
import {pageAddress} from './pageAddress'

jest.mock('@/buildSettings', () => ({
  ...jest.requireActual<object>('@/buildSettings'),
  MAKER_WEB_ORIGINS: ['https://maker.test/'],
}))

it.each([
  ['https://maker.test/about?x=1', 'T', 'https://maker.test/about?mobileApp=true&nftoken=T&x=1'],
  ['https://maker.test/about?x=1', undefined, 'https://maker.test/about?mobileApp=true&x=1'],
  ['https://maker.test/about?tnftoken=U', 'T', 'https://maker.test/about?mobileApp=true&tnftoken=U'],
  ['https://maker.test/about?nftoken=old&mobileApp=false', 'T', 'https://maker.test/about?mobileApp=false&nftoken=T'],
  ['https://other.test/', 'T', 'https://other.test/?mobileApp=true'],
  ['http://maker.test/', 'T', 'http://maker.test/?mobileApp=true'],
  ['https://maker.test/help#prices', undefined, 'https://maker.test/help?mobileApp=true#prices'],
  ['https://other.test/?q=100%', undefined, 'https://other.test/?mobileApp=true&q=100%25'],
])('%s with the session token %s loads %s', (uri, token, loaded) => {
  expect(pageAddress(uri, token)).toBe(loaded)
})

describe('a web page that sends the app a message', () => {
  const listeners = {onHistoryStep: jest.fn(), onSession: jest.fn()}
  const send = (message: unknown, pageUrl = 'https://maker.test/a') =>
    handlePageMessage({text: typeof message === 'string' ? message : JSON.stringify(message), pageUrl}, listeners)

  beforeEach(() => jest.clearAllMocks())

  it("can pass on a session token only if it is one of the maker's own pages", () => {
    send({auth: 'T'}, 'https://other.test/')
    send({auth: 'T'}, 'https://maker.test.other.test/')
    expect(listeners.onSession).not.toHaveBeenCalled()
    send({auth: 'T'})
    expect(listeners.onSession).toHaveBeenCalledWith('T')
  })

  it("cannot share the pro's session token or a file on the phone", () => {
    const address = 'https://maker.test/a?mobileApp=true&nftoken=T'
    send({share: {message: `See ${address}`, url: address, title: 'A'}})
    send({share: {message: 'See', url: '~/Library/settings.json'}})
    const page = 'https://maker.test/a?mobileApp=true'
    expect(fakeShare.shared).toEqual([{message: `See ${page}`, url: page, title: 'A'}, {message: 'See'}])
  })

  it('gets one action for each message, and none for an invalid one', async () => {
    send('{"history"')
    send('null')
    send({history: 1, link: 'https://other.test/'})

    send({link: 'javascript:alert(1)'})
    send({link: 'https://other.test/wanted?u=https%3A%2F%2Fmaker.test%2Fa%3Fnftoken%3DT'})
    await new Promise(resolve => setImmediate(resolve))
    expect(listeners.onHistoryStep).toHaveBeenCalledTimes(1)
    expect(fakeLinks.opened).toEqual(['https://other.test/wanted?u=https%3A%2F%2Fmaker.test%2Fa'])
  })
})
