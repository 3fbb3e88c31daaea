import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {fakeDevice} from '@/platform/device/fake'
import {fakeDocuments} from '@/platform/documents/fake'
import {fakeHttp} from '@/platform/http/fake'
import {fakePermissions} from '@/platform/permissions/fake'
import {fakePhotos} from '@/platform/photos/fake'
import {FileUploader} from './FileUploader'
import {renderWithProviders} from '../../Component/testing'

const host = {
  onError: jest.fn(),
  onUploadCompleted: jest.fn(),
  onFileSelected: jest.fn(),
  onModalOpened: jest.fn(),
  onModalClosed: jest.fn(),
}
const photo = (name: string) => ({
  uri: `file:///${name}.heic`,
  type: 'image/heic',
  fileName: `${name}.heic`,
  base64: name,
})
const accepted = {json: {success: true, data: ['https://files.example.com/1.jpg', 'https://files.example.com/2.jpg']}}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  fakePermissions.answers = {camera: 'granted', readImages: 'granted', readVideos: 'granted'}
  fakeHttp.requests = []
  fakeHttp.reply = () => accepted
  fakePhotos.requested = []
  fakePhotos.answer = {assets: [photo('a')]}
  fakeDevice.os = 'android'
})
afterEach(() => jest.useRealTimers())

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const open = async () => {
  fireEvent.press(screen.getByText('選擇照片'))
  await wait(600)
}
const choose = async (source: string) => {
  await open()
  fireEvent.press(screen.getByText(source))
  await wait(1500)
}
const overlay = (actions: Array<{type: string}>) => actions.map(({type}) => type)

test('photos from the library are uploaded in one request, which returns their addresses', async () => {
  fakePhotos.answer = {assets: [photo('a'), photo('b')]}
  const {actions} = renderWithProviders(<FileUploader {...host} mediaCategory="QUOTE" selectionLimit={3} />)
  await choose('從照片庫選擇')

  expect(fakePhotos.requested).toEqual([
    {from: 'library', options: expect.objectContaining({maxWidth: 1024, maxHeight: 849, selectionLimit: 3})},
  ])
  expect(fakeHttp.requests).toHaveLength(1)
  expect(fakeHttp.requests[0]?.parts).toEqual([
    {name: 'mediaCategory', data: 'QUOTE'},
    {name: 'mediaFile', type: 'image/jpeg', filename: 'tempImage.jpg', data: 'a'},
    {name: 'mediaFile', type: 'image/jpeg', filename: 'tempImage.jpg', data: 'b'},
  ])
  expect(host.onUploadCompleted.mock.calls).toEqual([[accepted.json.data]])
  expect(overlay(actions)).toEqual(['APP_LOADING', 'APP_LOADING_COMPLETE'])
})

test('no loading overlay covers the open picker, and cancelling it uploads nothing', async () => {
  fakePhotos.answer = {didCancel: true}
  const {actions} = renderWithProviders(<FileUploader {...host} />)
  await choose('拍照')
  expect(fakePhotos.requested[0]).toMatchObject({
    from: 'camera',
    options: expect.not.objectContaining({selectionLimit: expect.anything()}),
  })
  expect(overlay(actions)).toEqual([])
  expect(fakeHttp.requests).toEqual([])
  expect(host.onError).not.toHaveBeenCalled()
})

test.each([
  ['the picker fails', {errorCode: 'others', errorMessage: 'The camera is in use'}, 'The camera is in use'],
  ['the picker returns no photo', {assets: []}, '上傳失敗'],
  ['too many photos are chosen', {assets: [photo('a'), photo('b')]}, '最多上傳1張照片'],
])('an error is shown when %s', async (_, answer, message) => {
  fakePhotos.answer = answer
  const {actions} = renderWithProviders(<FileUploader {...host} />)
  await choose('從照片庫選擇')
  expect(screen.getByText(message)).toBeTruthy()
  expect(overlay(actions).at(-1)).not.toBe('APP_LOADING')
  expect(fakeHttp.requests).toEqual([])
})

test('a failed upload reports its error and can be tried again', async () => {
  fakeHttp.reply = () => ({json: {success: false, errorMessage: '檔案太大'}})
  renderWithProviders(<FileUploader {...host} />)
  await choose('從照片庫選擇')
  expect(host.onError.mock.calls).toEqual([['檔案太大']])

  fakeHttp.reply = () => accepted
  await choose('從照片庫選擇')
  expect(host.onUploadCompleted.mock.calls).toEqual([[accepted.json.data[0]]])

  // A reply without addresses is a failure. It must not report the previous upload's addresses as a success.
  fakeHttp.reply = () => ({json: {success: true}})
  await choose('從照片庫選擇')
  expect(host.onError).toHaveBeenLastCalledWith('系統暫時未能處理，請稍後再試。')
  expect(host.onUploadCompleted).toHaveBeenCalledTimes(1)
})

test("without permission, a dialog offers to open the phone's settings", async () => {
  fakePermissions.answers = {camera: 'blocked', readImages: 'granted'}
  renderWithProviders(<FileUploader {...host} />)
  await open()
  expect(screen.getByText(/「儲存空間」和「相機」/)).toBeTruthy()
  fireEvent.press(screen.getByText('取消'))
  expect(host.onModalOpened.mock.calls).toEqual([['show-setting']])
  expect(host.onModalClosed.mock.calls).toEqual([['show-setting']])
})

test('unmounting during an upload hides the loading overlay', async () => {
  fakeHttp.reply = () => new Promise(() => undefined)
  const {actions, unmount} = renderWithProviders(<FileUploader {...host} />)
  await choose('從照片庫選擇')
  expect(overlay(actions)).toEqual(['APP_LOADING'])
  unmount()
  expect(overlay(actions)).toEqual(['APP_LOADING', 'APP_LOADING_COMPLETE'])
})

test.each([
  ['image/png', 'IMAGE', 'tempImage.jpg', 'smaller'],
  ['application/pdf', 'PDF', 'tempPdf.pdf', 'whole'],
])('a document of type %s is sent as %s', async (type, kind, filename, data) => {
  fakeDevice.os = 'ios'
  fakeDocuments.picked = [{uri: 'file:///my%20file', type, name: 'my file', size: 5}]
  fakeDocuments.files = {'/my file': 'whole', 'file:///resized.jpg': 'smaller'}
  renderWithProviders(<FileUploader {...host} isFile />)
  await open()
  await waitFor(() => expect(host.onUploadCompleted).toHaveBeenCalled())
  expect(fakeHttp.requests[0]?.parts?.[1]).toEqual({name: 'mediaFile', type, filename, data})
  expect(host.onFileSelected).toHaveBeenCalledWith({type: kind, path: 'file:///my%20file', progress: 0})
})
