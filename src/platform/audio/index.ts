import {AudioModule, createAudioPlayer, RecordingPresets, setAudioModeAsync, type RecordingOptions} from 'expo-audio'
import {File} from 'expo-file-system'
import {device} from '../device'
import type {CreatePlayer, Recorder} from './types'

const PROGRESS_INTERVAL_MS = 100

/** The recorder takes one flat object: the common options and those of this platform. */
const flatten = ({ios, android, web: _web, ...common}: RecordingOptions): Partial<RecordingOptions> => ({
  ...common,
  isMeteringEnabled: false,
  ...(device.os === 'ios' ? ios : android),
})

let isRecording = false
/**
 * Always sets both options, because the library takes a missing one for false. Recording is allowed only while it is
 * needed: an iPhone that allows it plays all sound quietly, through the earpiece.
 */
const setMode = () => setAudioModeAsync({allowsRecording: isRecording, playsInSilentMode: true})

const startNativeRecorder = async () => {
  const nativeRecorder = new AudioModule.AudioRecorder(flatten(RecordingPresets.HIGH_QUALITY as RecordingOptions))
  try {
    await nativeRecorder.prepareToRecordAsync()
    nativeRecorder.record()
  } catch (error) {
    nativeRecorder.release()
    throw error
  }
  return nativeRecorder
}

export const recorder: Recorder = {
  start: async onProgress => {
    isRecording = true
    const closeMicrophone = () => {
      isRecording = false
      return setMode()
    }
    const nativeRecorder = await setMode()
      .then(startNativeRecorder)
      .catch(async (error: unknown) => {
        await closeMicrophone()
        throw error
      })
    const timer = setInterval(() => onProgress(nativeRecorder.getStatus().durationMillis), PROGRESS_INTERVAL_MS)

    const finish = async () => {
      clearInterval(timer)
      try {
        await nativeRecorder.stop()
        return nativeRecorder.uri
      } finally {
        nativeRecorder.release()
        await closeMicrophone()
      }
    }
    return {
      stop: async () => {
        const uri = await finish()
        if (!uri || !new File(uri).size) throw new Error('The recording was not saved')
        return uri
      },
      cancel: async () => void (await finish()),
    }
  },
}

export const createPlayer: CreatePlayer = (address, {onProgress, onEnd, onError}) => {
  void setMode()
  const player = createAudioPlayer(address, {
    updateInterval: PROGRESS_INTERVAL_MS,
    // Otherwise a player that ends would close the audio session on iPhones, and cut off a running recording.
    keepAudioSessionActive: true,
  })
  const subscription = player.addListener('playbackStatusUpdate', status => {
    if (status.error) return onError()
    onProgress(status.currentTime, status.duration)
    if (!status.didJustFinish) return
    // Otherwise Android would start playing again as soon as the pro seeks back.
    player.pause()
    onEnd()
  })
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    seek: position => void player.seekTo(position),
    release: () => {
      subscription.remove()
      // `remove` alone does not stop the sound.
      player.pause()
      player.remove()
      player.release()
    },
  }
}

export type * from './types'
