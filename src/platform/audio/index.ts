import {AudioModule, createAudioPlayer, RecordingPresets, setAudioModeAsync} from 'expo-audio'
import type {CreatePlayer, Recorder} from './types'

const PROGRESS_PAUSE = 100

export const recorder: Recorder = {
  start: async onProgress => {
    await setAudioModeAsync({allowsRecording: true, playsInSilentMode: true})
    const tape = new AudioModule.AudioRecorder({})
    await tape.prepareToRecordAsync(RecordingPresets.HIGH_QUALITY)
    tape.record()
    const timer = setInterval(() => onProgress(tape.getStatus().durationMillis), PROGRESS_PAUSE)

    const finish = async () => {
      clearInterval(timer)
      await tape.stop()
      // With the microphone open an iPhone plays through its earpiece.
      await setAudioModeAsync({allowsRecording: false, playsInSilentMode: true})
    }
    return {
      stop: async () => {
        await finish()
        if (!tape.uri) throw new Error('The recording was not kept')
        return tape.uri
      },
      cancel: finish,
    }
  },
}

export const createPlayer: CreatePlayer = (address, {onProgress, onEnd, onError}) => {
  void setAudioModeAsync({playsInSilentMode: true})
  const player = createAudioPlayer(address, {updateInterval: PROGRESS_PAUSE})
  const subscription = player.addListener('playbackStatusUpdate', status => {
    if (status.error) return onError()
    onProgress(status.currentTime, status.duration)
    if (status.didJustFinish) onEnd()
  })
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    seek: position => void player.seekTo(position),
    release: () => {
      subscription.remove()
      player.remove()
    },
  }
}

export type * from './types'
