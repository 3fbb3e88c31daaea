import {http} from './index'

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
  upload = {}
  status = 200
  responseText = ''
  onload?: () => void
  open(method: string) {
    this.method = method
  }
  getAllResponseHeaders = () => null
  setRequestHeader(name: string, value: string) {
    this.headers[name] = value
  }
  send(body: unknown) {
    const {method, withCredentials, headers} = this
    sent.push({method, withCredentials, headers, body})
    this.onload?.()
  }
}

beforeEach(() => {
  sent.length = 0
  globalThis.XMLHttpRequest = PhoneRequest as unknown as typeof XMLHttpRequest
})

test('a file goes to its address with its type alone', async () => {
  await http.putFile({url: 'https://files.test/1', fileUri: 'file:///a.m4a', contentType: 'audio/mp4'})
  expect(sent).toEqual([{
    method: 'PUT', withCredentials: false, headers: {'Content-Type': 'audio/mp4'}, body: {uri: 'file:///a.m4a'},
  }])
})

test('an upload names its cookie itself and takes none of the phone’s', async () => {
  await http.upload({url: 'https://api.test/upload', headers: {cookie: 'nftoken=T', enctype: 'multipart/form-data'}, parts: []})
  expect(sent[0]).toMatchObject({
    method: 'POST',
    withCredentials: false,
    headers: {cookie: 'nftoken=T', enctype: 'multipart/form-data', 'Content-Type': expect.stringMatching(/^multipart\/form-data; boundary=/)},
  })
  expect(Object.keys(sent[0]?.headers ?? {})).toHaveLength(3)
})
