import {useEffect, useMemo, useState} from 'react'
import {audioPermissionIsDenied, requestAudioPermission} from '@/Component/device/devicePermissions'
import {BugReporter, UniversalTracker, uploadFiles} from '@/core'
import type {TempUploadUrl} from '@/core'
import {recorder} from '@/platform/audio'
import type {Recording} from '@/platform/audio/types'
import type {ChatAttachment} from '../../requests'
import {useUploadFailure} from '../useUploadFailure'

const SHORTEST_MS = 1000
const LONGEST_MS = 61_000

export interface VoiceState {
  status: 'idle' | 'recording' | 'uploading' | 'ready'
  /** Recorded so far. */
  ms: number
  /** The microphone was refused: only the phone's settings can change that. */
  needsSettings: boolean
}
const IDLE: VoiceState = {status: 'idle', ms: 0, needsSettings: false}

type Report = (error: unknown) => void
type Send = (attachments: ChatAttachment[]) => void

/** One voice message at a time: held, let go, uploaded, and sent by a press of its own. */
function createVoice(show: (state: VoiceState) => void, report: Report) {
  let state = IDLE
  let isHeld = false
  let isStarting = false
  let hasLeft = false
  let recording: Recording | undefined
  /** Of the finished recording. */
  let uri = ''
  let uploaded: TempUploadUrl | undefined

  const change = (part: Partial<VoiceState>) => {
    state = {...state, ...part}
    if (!hasLeft) show(state)
  }
  const reset = () => change(IDLE)

  async function begin() {
    const isFirstQuestion = await audioPermissionIsDenied()
    if (!await requestAudioPermission()) return change({needsSettings: true})
    // The finger went to the phone's question, or has been lifted meanwhile: nobody is speaking.
    if (isFirstQuestion || !isHeld || hasLeft) return
    change({status: 'recording', ms: 0})
    const started = await recorder.start(ms => {
      if (state.status !== 'recording') return
      change({ms})
      if (ms > LONGEST_MS) void finish(true)
    })
    if (isHeld && !hasLeft) {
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
    change({status: 'ready'})
  }

  return {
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
    letGo: () => {
      isHeld = false
      void finish()
    },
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
    leave: () => {
      hasLeft = true
      isHeld = false
      void recording?.cancel()
      recording = undefined
    },
    arrive: () => {
      hasLeft = false
    },
  }
}

export function useVoiceRecording() {
  const report = useUploadFailure()
  const [state, setState] = useState(IDLE)
  const voice = useMemo(() => createVoice(setState, report), [report])
  useEffect(() => {
    voice.arrive()
    return voice.leave
  }, [voice])
  return {...state, ...voice}
}

export type VoiceRecording = ReturnType<typeof useVoiceRecording>
