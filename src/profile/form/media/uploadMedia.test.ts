import {fakeHttp} from '@/platform/http/fake'
import {uploadMedia} from './uploadMedia'
import type {StoredFiles} from './uploadMedia'

const addressOf = (fileName: string) => ({
  // The name in the reply must not decide which local file is uploaded.
  fileName: 'file:///private.txt',
  objectUrl: `https://files/signed/${fileName}`,
  mediaUrl: `https://files/${fileName}`,
  contentType: fileName.endsWith('.mp4') ? 'video/mp4' : 'image/jpeg',
})
let putStatus: (url: string) => number
let countOfAddresses: (requested: number) => number

beforeEach(() => {
  fakeHttp.requests = []
  putStatus = () => 200
  countOfAddresses = requested => requested
  fakeHttp.reply = ({method, url, body}) => {
    if (method === 'PUT') return {status: putStatus(url)}
    const {fileNames} = JSON.parse(body ?? '') as {fileNames: string[]}
    return {json: {success: true, data: fileNames.map(addressOf).slice(0, countOfAddresses(fileNames.length))}}
  }
})
const sent = () => fakeHttp.requests.filter(({method}) => method === 'PUT').map(({fileUri}) => fileUri)
const photo = {uri: 'a.jpg', content: 'A'}
const video = {uri: 'b.mp4', thumbnail: 'b.jpg'}

test('files are uploaded in order, each video before its still picture', async () => {
  const medias = await uploadMedia([video, photo])
  expect(sent()).toEqual(['b.mp4', 'b.jpg', 'a.jpg'])
  expect(medias).toMatchObject([
    {mediaType: 'VIDEO', mediaUrl: 'https://files/b.mp4', thumbnailUrl: 'https://files/b.jpg'},
    {mediaType: 'IMAGE', mediaUrl: 'https://files/a.jpg', subject: 'A'},
  ])
  expect(new Set(medias.map(({id}) => id)).size).toBe(2)
  expect(medias[0]?.id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
})

test.each([
  [
    'one file is rejected',
    () => {
      putStatus = url => (url.endsWith('a.jpg') ? 403 : 200)
    },
    ['b.mp4', 'b.jpg', 'a.jpg'],
  ],
  [
    'an upload address is missing',
    () => {
      countOfAddresses = () => 1
    },
    [],
  ],
])('the whole upload fails if %s', async (_, prepare, tried) => {
  prepare()
  await expect(uploadMedia([video, photo])).rejects.toThrow()
  expect(sent()).toEqual(tried)
})

test('a retry uploads only the missing files, and uses the current order and captions', async () => {
  const stored: StoredFiles = new Map()
  putStatus = url => (url.endsWith('a.jpg') ? 504 : 200)
  await expect(uploadMedia([video, photo], stored)).rejects.toThrow()
  putStatus = () => 200
  fakeHttp.requests = []
  expect(await uploadMedia([photo, {...video, content: 'B'}], stored)).toMatchObject([
    {mediaUrl: 'https://files/a.jpg', subject: 'A'},
    {mediaUrl: 'https://files/b.mp4', thumbnailUrl: 'https://files/b.jpg', subject: 'B'},
  ])
  expect(sent()).toEqual(['a.jpg'])
})
