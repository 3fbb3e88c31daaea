import {audioPermissionIsDenied, requestAudioPermission} from '@/Component/device/devicePermissions'
import {BugReporter, UniversalTracker, uploadFiles} from '@/core'
import type {TempUploadUrl} from '@/core'
import {recorder} from '@/platform/audio'
import type {Recording} from '@/platform/audio/types'
import type {ChatAttachment} from '../../requests'

const SHORTEST_MS = 1000
const LONGEST_MS = 61_000

interface VoiceState {
  status: 'idle' | 'recording' | 'uploading' | 'ready'
  /** Recorded so far. */
  ms: number
  /** The microphone was refused: only the phone's settings can change that. */
  needsSettings: boolean
}
const IDLE: VoiceState = {status: 'idle', ms: 0, needsSettings: false}

type Send = (attachments: ChatAttachment[]) => void

/**
 * One voice message at a time: held, let go, uploaded, and sent by a press of its own. It goes on when the pro leaves
 * the conversation, and is there at the return.
 */
export function createVoice(report: (error: unknown) => void, onChange: () => void) {
  let state = IDLE
  let isHeld = false
  let isStarting = false
  const listeners = new Set<() => void>()
  let recording: Recording | undefined
  /** Of the finished recording. */
  let uri = ''
  let uploaded: TempUploadUrl | undefined

  const change = (part: Partial<VoiceState>) => {
    state = {...state, ...part}
    listeners.forEach(listener => listener())
    onChange()
  }
  const reset = () => change(IDLE)

  async function begin() {
    const isFirstQuestion = await audioPermissionIsDenied()
    if (!await requestAudioPermission()) return change({needsSettings: true})
    // The finger went to the phone's question, or has been lifted meanwhile: nobody is speaking.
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
    change({status: 'uploading'})
    try {
      uri = await taken.stop()
    } catch (error) {
      reset()
      return report(error)
    }
    await upload()
  }

  /** What was said is kept when this fails: sending it tries again. */
  async function upload() {
    uploaded = undefined
    change({status: 'uploading'})
    try {
      [uploaded] = await uploadFiles([{name: uri, uri}])
    } catch (error) {
      report(error)
    }
    // It may have been thrown away meanwhile.
    if (state.status === 'uploading') change({status: 'ready'})
  }

  const letGo = () => {
    isHeld = false
    void finish()
  }

  return {
    state: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    hold: async () => {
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
    /** The finger has gone, or the pro. */
    letGo,
    discard: reset,
    send: async (onSendAttachment: Send) => {
      if (state.status !== 'ready') return
      if (!uploaded) await upload()
      if (!uploaded) return
      UniversalTracker.mpEventTrack('Voice Send', {business_model: 'Lead'})
      const {fileName, mediaUrl} = uploaded
      onSendAttachment([{attachmentUrl: mediaUrl, data: {type: 'AUDIO', fileName, duration: Math.floor(state.ms)}}])
      reset()
    },
  }
}

export type Voice = ReturnType<typeof createVoice>
