/** @jest-environment jsdom */
import {TextEncoder} from 'node:util'
import {encodeMultipart} from './multipart'
import {http, OfflineError} from './index.web'

// Missing in jsdom.
globalThis.TextEncoder ??= TextEncoder as typeof globalThis.TextEncoder

interface Sent {
  cookies: string
  headers: Record<string, string>
}

const sent: Sent[] = []
let answers = true

class FakeRequest {
  headers: Record<string, string> = {}
  upload = {}
  status = 200
  responseText = '{}'
  onload?: () => void
  onerror?: () => void
  onloadend?: () => void
  open() {}
  getAllResponseHeaders = () => 'X-One: 1\r\n'
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }
  send() {
    sent.push({cookies: document.cookie, headers: this.headers})
    if (answers) this.onload?.()
    else this.onerror?.()
    this.onloadend?.()
  }
}

beforeEach(() => {
  sent.length = 0
  answers = true
  globalThis.XMLHttpRequest = FakeRequest as unknown as typeof XMLHttpRequest
})

test("a request's Cookie header is written to the browser's cookies before it is sent", async () => {
  await http.send({
    method: 'GET',
    url: '/a',
    headers: {Cookie: 'nftoken=T; localeId=zh-hk; nfcountry=HK; other=1', 'User-Agent': 'app', 'X-QV-Token': 'T'},
  })
  await http.upload({url: '/b', headers: {cookie: 'nftoken=null; localeId=en; nfcountry=HK'}, parts: []})
  const cookies = sent.map(request => request.cookies.split('; ').sort())
  expect(cookies).toEqual([
    ['localeId=zh-hk', 'nfcountry=HK', 'nftoken=T'],
    ['localeId=en', 'nfcountry=HK', 'nftoken=null'],
  ])
  expect(sent[0]?.headers).toEqual({'X-QV-Token': 'T'})
})

test('a request without a reply rejects with an `OfflineError`', async () => {
  answers = false
  const failure = http.send({method: 'GET', url: '/a'})
  await expect(failure).rejects.toBeInstanceOf(OfflineError)
  await expect(failure).rejects.toThrow('the network is offline')
})

test('files are sent as bytes, and a file name cannot inject a header', () => {
  const {contentType, body} = encodeMultipart([
    {name: 'mediaCategory', data: 'QUOTE'},
    {name: 'mediaFile', data: btoa('\u00ff\u0000A'), type: 'image/jpeg', filename: 'a"\r\nX: 1.jpg'},
  ])
  const boundary = contentType.split('boundary=')[1]
  expect(String.fromCharCode(...body)).toBe(
    [
      `--${boundary}`,
      'Content-Disposition: form-data; name="mediaCategory"',
      '',
      'QUOTE',
      `--${boundary}`,
      'Content-Disposition: form-data; name="mediaFile"; filename="a%22%0D%0AX: 1.jpg"',
      'Content-Type: image/jpeg',
      '',
      '\u00ff\u0000A',
      `--${boundary}--`,
      '',
    ].join('\r\n'),
  )
})
