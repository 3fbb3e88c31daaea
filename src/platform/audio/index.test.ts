const mockModes: {allowsRecording?: boolean}[] = []
let mockIsBusy = false
const mockPlayer: string[] = []

jest.mock('expo-file-system', () => ({
  File: class {
    size = 1
  },
}))
jest.mock('expo-audio', () => ({
  RecordingPresets: {
    HIGH_QUALITY: {extension: '.m4a', sampleRate: 44100, android: {audioEncoder: 'aac'}, ios: {outputFormat: 'aac '}},
  },
  setAudioModeAsync: async (mode: object) => void mockModes.push(mode),
  createAudioPlayer: () => ({
    addListener: () => ({remove: () => {}}),
    pause: () => mockPlayer.push('pause'),
    remove: () => mockPlayer.push('remove'),
    release: () => mockPlayer.push('release'),
  }),
  AudioModule: {
    AudioRecorder: class {
      uri = 'file:///voice.m4a'
      constructor(options: {extension?: string; outputFormat?: string}) {
        // The native code rejects options without these fields.
        if (!options.extension || !options.outputFormat) throw new Error('A field is missing')
      }
      prepareToRecordAsync = async () => {
        if (mockIsBusy) throw new Error('The microphone is taken')
      }
      record = () => {}
      stop = async () => {}
      release = () => {}
      getStatus = () => ({durationMillis: 0})
    },
  },
}))

import {createPlayer, recorder} from './index'

const isOpen = () => mockModes.at(-1)?.allowsRecording

test('the microphone stays open during a recording, even if a player is created meanwhile', async () => {
  const recording = await recorder.start(() => {})
  createPlayer('https://files.test/a.m4a', {onProgress: () => {}, onEnd: () => {}, onError: () => {}})
  expect(isOpen()).toBe(true)
  expect(await recording.stop()).toBe('file:///voice.m4a')
  expect(isOpen()).toBe(false)
})

test('the microphone is closed again if a recording fails to start', async () => {
  mockIsBusy = true
  await expect(recorder.start(() => {})).rejects.toThrow('taken')
  expect(isOpen()).toBe(false)
})

test('releasing a player stops its sound first', () => {
  createPlayer('https://files.test/a.m4a', {onProgress: () => {}, onEnd: () => {}, onError: () => {}}).release()
  expect(mockPlayer).toEqual(['pause', 'remove', 'release'])
})
