import {fakeAlert} from '../alert/fake'
import {photos} from './index'

const mockShot = (uri: string) => ({canceled: false, assets: [{uri, type: 'image'}]})
let mockLeft: ReturnType<typeof mockShot> | null = null

jest.mock('expo-image-picker', () => ({
  UIImagePickerControllerQualityType: {},
  getPendingResultAsync: async () => mockLeft,
  launchCameraAsync: async () => mockShot('file:///new.jpg'),
}))
jest.mock('expo-file-system', () => ({
  File: class {
    size = 1
  },
}))
jest.mock('expo-image', () => ({}))
jest.mock('expo-video-thumbnails', () => ({}))
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: {},
  ImageManipulator: {
    manipulate: (uri: string) => ({
      release: () => {},
      renderAsync: async () => ({width: 10, height: 10, release: () => {}, saveAsync: async () => ({uri})}),
    }),
  },
}))
jest.mock('../alert', () => jest.requireActual('../alert/fake'))

const settle = () => new Promise(resolve => setImmediate(resolve))
const options = {mediaType: 'photo', maxWidth: 100, maxHeight: 100, quality: 1} as const

test.each([
  ['Use it', 'file:///before.jpg'],
  ['No', 'file:///new.jpg'],
])('a photo is offered again if Android ended the app while its camera was open: "%s"', async (answer, used) => {
  mockLeft = mockShot('file:///before.jpg')
  const picking = photos.fromCamera(options)
  await settle()
  fakeAlert.press(answer)
  expect((await picking).assets?.map(({uri}) => uri)).toEqual([used])
})

test('the camera opens at once if no photo is left from before', async () => {
  mockLeft = null
  expect((await photos.fromCamera(options)).assets).toHaveLength(1)
})
