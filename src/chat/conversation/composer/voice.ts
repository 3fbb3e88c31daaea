import {audioPermissionIsDenied, requestAudioPermission} from '@/Component/device/devicePermissions'
import {BugReporter, UniversalTracker, uploadFiles} from '@/core'
import type {TempUploadUrl} from '@/core'
import {recorder} from '@/platform/audio'
import type {Recording} from '@/platform/audio/types'
import type {ChatAttachment} from '../../requests'

const SHORTEST_MS = 1000
/** The timer counts to 01:00, which it shows for a full second. */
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

interface FinishedRecording {
  uri: string
  /** Set once it is uploaded. */
  uploaded?: TempUploadUrl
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
  let finished: FinishedRecording | undefined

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
    const isFirstRequest = await audioPermissionIsDenied()
    if (!(await requestAudioPermission())) return change({needsSettings: true})
    // The pro had to answer the permission dialog, or has let go meanwhile: nobody is speaking.
    if (isFirstRequest || !isHeld) return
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
    const running = recording
    recording = undefined
    if (!running) return
    if (!isFull && state.ms < SHORTEST_MS) {
      reset()
      return running.cancel()
    }
    const current: FinishedRecording = {uri: ''}
    finished = current
    change({status: 'uploading'})
    try {
      current.uri = await running.stop()
    } catch (error) {
      // The pro has discarded it meanwhile.
      if (finished !== current) return
      reset()
      return report(error)
    }
    await upload(current)
  }

  /** If it fails, the recording is kept, and "send" retries. The outcome is ignored if the recording was discarded. */
  async function upload(current: FinishedRecording) {
    try {
      const [uploaded] = await uploadFiles([{name: current.uri, uri: current.uri}])
      current.uploaded = uploaded
    } catch (error) {
      if (finished === current) report(error)
    }
    if (finished === current) change({status: 'ready'})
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
      const current = finished
      if (!current || state.status !== 'ready') return
      if (!current.uploaded) {
        change({status: 'sending'})
        await upload(current)
      }
      if (!current.uploaded) return
      UniversalTracker.mpEventTrack('Voice Send', {business_model: 'Lead'})
      const {fileName, mediaUrl} = current.uploaded
      onSendAttachment([{attachmentUrl: mediaUrl, data: {type: 'AUDIO', fileName, duration: Math.floor(state.ms)}}])
      reset()
    },
  }
}

export type Voice = ReturnType<typeof createVoice>
