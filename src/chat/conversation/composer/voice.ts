import {audioPermissionIsDenied, requestAudioPermission} from '@/Component/device/devicePermissions'
import {BugReporter, UniversalTracker, uploadFiles} from '@/core'
import type {TempUploadUrl} from '@/core'
import {recorder} from '@/platform/audio'
import type {Recording} from '@/platform/audio/types'
import type {ChatAttachment} from '../../requests'

const SHORTEST_MS = 1000
const LONGEST_MS = 61_000

interface VoiceState {
  /** "sending" while the upload is tried again, after it failed and the pro has pressed "send". */
  status: 'idle' | 'recording' | 'uploading' | 'ready' | 'sending'
  /** Recorded so far. */
  ms: number
  /** The microphone was refused: only the phone's settings can change that. */
  needsSettings: boolean
}
const IDLE: VoiceState = {status: 'idle', ms: 0, needsSettings: false}

type Send = (attachments: ChatAttachment[]) => void

interface Finished {
  uri: string
  stored?: TempUploadUrl
}

/**
 * One voice message at a time: recorded while the button is held, then uploaded, and sent by another press. It outlives
 * the screen, so that the pro still finds it after following a notification.
 */
export function createVoice(report: (error: unknown) => void, onChange: () => void) {
  let state = IDLE
  let isHeld = false
  let isStarting = false
  const listeners = new Set<() => void>()
  let recording: Recording | undefined
  let finished: Finished | undefined

  const change = (part: Partial<VoiceState>) => {
    state = {...state, ...part}
    listeners.forEach(listener => listener())
    onChange()
  }
  const reset = () => {
    finished = undefined
    change(IDLE)
  }

  async function begin() {
    const isFirstQuestion = await audioPermissionIsDenied()
    if (!(await requestAudioPermission())) return change({needsSettings: true})
    // The pro had to answer the permission dialog, or has let go meanwhile: nobody is speaking.
    if (isFirstQuestion || !isHeld) return
    change({status: 'recording', ms: 0})
    const started = await recorder.start(ms => {
      if (state.status !== 'recording') return
      change({ms})
      if (ms > LONGEST_MS) void finish(true)
    })
    if (isHeld) {
      recording = started
      return
    }
    await started.cancel()
    reset()
  }

  async function finish(isFull = false) {
    const taken = recording
    recording = undefined
    if (!taken) return
    if (!isFull && state.ms < SHORTEST_MS) {
      reset()
      return taken.cancel()
    }
    const own = (finished = {uri: ''})
    change({status: 'uploading'})
    try {
      own.uri = await taken.stop()
    } catch (error) {
      if (finished !== own) return
      reset()
      return report(error)
    }
    await upload(own)
  }

  /** If it fails, the recording is kept, and "send" retries. The outcome is ignored if the recording was discarded. */
  async function upload(own: Finished) {
    try {
      ;[own.stored] = await uploadFiles([{name: own.uri, uri: own.uri}])
    } catch (error) {
      if (finished === own) report(error)
    }
    if (finished === own) change({status: 'ready'})
  }

  const stopRecording = () => {
    isHeld = false
    void finish()
  }

  return {
    state: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    startRecording: async () => {
      if (isStarting || state.status !== 'idle') return
      isHeld = true
      isStarting = true
      try {
        await begin()
      } catch (error) {
        BugReporter.logError(error)
        reset()
      } finally {
        isStarting = false
      }
    },
    /** Ends the recording: the finger was lifted, or the pro has left. */
    stopRecording,
    /** Drops the recording, unless it is being sent. */
    discard: () => {
      if (state.status !== 'sending') reset()
    },
    send: async (onSendAttachment: Send) => {
      const own = finished
      if (!own || state.status !== 'ready') return
      if (!own.stored) {
        change({status: 'sending'})
        await upload(own)
      }
      if (!own.stored) return
      UniversalTracker.mpEventTrack('Voice Send', {business_model: 'Lead'})
      const {fileName, mediaUrl} = own.stored
      onSendAttachment([{attachmentUrl: mediaUrl, data: {type: 'AUDIO', fileName, duration: Math.floor(state.ms)}}])
      reset()
    },
  }
}

export type Voice = ReturnType<typeof createVoice>
