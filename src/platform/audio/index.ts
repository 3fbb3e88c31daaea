import {AudioModule, createAudioPlayer, RecordingPresets, setAudioModeAsync, type RecordingOptions} from 'expo-audio'
import {File} from 'expo-file-system'
import {device} from '../device'
import type {CreatePlayer, Recorder} from './types'

const PROGRESS_PAUSE = 100

/** A recorder is made from one flat record, with what holds for this kind of phone. */
const flat = ({ios, android, web: _web, ...common}: RecordingOptions): Partial<RecordingOptions> => ({
  ...common,
  isMeteringEnabled: false,
  ...(device.os === 'ios' ? ios : android),
})

let isRecording = false
/**
 * Always told whole, because the kit takes what is left out for "no". An iPhone with its microphone
 * open plays quietly, through the earpiece.
 */
const setMode = () => setAudioModeAsync({allowsRecording: isRecording, playsInSilentMode: true})

const startTape = async () => {
  const tape = new AudioModule.AudioRecorder(flat(RecordingPresets.HIGH_QUALITY as RecordingOptions))
  try {
    await tape.prepareToRecordAsync()
    tape.record()
  } catch (error) {
    tape.release()
    throw error
  }
  return tape
}

export const recorder: Recorder = {
  start: async onProgress => {
    isRecording = true
    const close = () => {
      isRecording = false
      return setMode()
    }
    const tape = await setMode()
      .then(startTape)
      .catch(async (error: unknown) => {
        await close()
        throw error
      })
    const timer = setInterval(() => onProgress(tape.getStatus().durationMillis), PROGRESS_PAUSE)

    const finish = async () => {
      clearInterval(timer)
      try {
        await tape.stop()
        return tape.uri
      } finally {
        tape.release()
        await close()
      }
    }
    return {
      stop: async () => {
        const uri = await finish()
        if (!uri || !new File(uri).size) throw new Error('The recording was not kept')
        return uri
      },
      cancel: async () => void (await finish()),
    }
  },
}

export const createPlayer: CreatePlayer = (address, {onProgress, onEnd, onError}) => {
  void setMode()
  const player = createAudioPlayer(address, {
    updateInterval: PROGRESS_PAUSE,
    // On iPhones one that ends would take the microphone from whoever is speaking.
    keepAudioSessionActive: true,
  })
  const subscription = player.addListener('playbackStatusUpdate', status => {
    if (status.error) return onError()
    onProgress(status.currentTime, status.duration)
    if (!status.didJustFinish) return
    // Android would start again as soon as somebody winds back.
    player.pause()
    onEnd()
  })
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    seek: position => void player.seekTo(position),
    release: () => {
      subscription.remove()
      // The kit only forgets a removed player, which plays on.
      player.pause()
      player.remove()
      player.release()
    },
  }
}

export type * from './types'
