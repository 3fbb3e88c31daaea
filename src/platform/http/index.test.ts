import {http, OfflineError} from './index'

interface Sent {
  method: string
  withCredentials: boolean
  headers: Record<string, string>
  body: unknown
}

const sent: Sent[] = []

class PhoneRequest {
  withCredentials = true
  method = ''
  headers: Record<string, string> = {}
  upload: {onprogress?: (progress: {loaded: number; total: number}) => void} = {}
  status = 200
  responseText = ''
  onload?: () => void
  onloadend?: () => void
  onabort?: () => void
  open(method: string) {
    this.method = method
  }
  getAllResponseHeaders = () => null
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }
  send(body: unknown) {
    const {method, withCredentials, headers, upload} = this
    sent.push({method, withCredentials, headers, body})
    lastUpload = upload
    if (isSilent) return
    this.onload?.()
    this.onloadend?.()
  }
  abort() {
    this.onabort?.()
    this.onloadend?.()
  }
}
let lastUpload: PhoneRequest['upload']
let isSilent = false

beforeEach(() => {
  sent.length = 0
  isSilent = false
  globalThis.XMLHttpRequest = PhoneRequest as unknown as typeof XMLHttpRequest
})

test('a file is uploaded with its content type as the only header, and without cookies', async () => {
  await http.putFile({url: 'https://files.test/1', fileUri: 'file:///a.m4a', contentType: 'audio/mp4'})
  expect(sent).toEqual([
    {
      method: 'PUT',
      withCredentials: false,
      headers: {'Content-Type': 'audio/mp4'},
      body: {uri: 'file:///a.m4a'},
    },
  ])
})

test("a form upload sends its own cookie header, not the phone's cookies", async () => {
  await http.upload({
    url: 'https://api.test/upload',
    headers: {cookie: 'nftoken=T', enctype: 'multipart/form-data'},
    parts: [],
  })
  expect(sent[0]).toMatchObject({
    method: 'POST',
    withCredentials: false,
    headers: {
      cookie: 'nftoken=T',
      enctype: 'multipart/form-data',
      'Content-Type': expect.stringMatching(/^multipart\/form-data; boundary=/),
    },
  })
  expect(Object.keys(sent[0]?.headers ?? {})).toHaveLength(3)
})

test('a request times out after 30 s, but an upload only after 30 s without progress', async () => {
  jest.useFakeTimers()
  isSilent = true
  const request = http.send({method: 'GET', url: 'https://api.test/leads'})
  const lost = expect(request).rejects.toBeInstanceOf(OfflineError)
  await jest.advanceTimersByTimeAsync(30_000)
  await lost

  let isLost = false
  http
    .putFile({url: 'https://files.test/1', fileUri: 'file:///a.mp4', contentType: 'video/mp4'})
    .catch(() => (isLost = true))
  for (const loaded of [10, 20, 30]) {
    await jest.advanceTimersByTimeAsync(20_000)
    lastUpload.onprogress?.({loaded, total: 100})
  }
  expect(isLost).toBe(false)
  await jest.advanceTimersByTimeAsync(30_000)
  expect(isLost).toBe(true)
  jest.useRealTimers()
})
