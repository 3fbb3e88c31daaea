import {urlWithName} from '../browser/files'
import type {CreatePlayer, Recorder} from './types'

const PROGRESS_INTERVAL_MS = 100

export const recorder: Recorder = {
  start: async onProgress => {
    const stream = await navigator.mediaDevices.getUserMedia({audio: true})
    const media = new MediaRecorder(stream)
    const chunks: Blob[] = []
    media.ondataavailable = ({data}) => void chunks.push(data)
    const startTime = performance.now()
    media.start()
    const timer = setInterval(() => onProgress(performance.now() - startTime), PROGRESS_INTERVAL_MS)

    const finish = () =>
      new Promise<void>(resolve => {
        clearInterval(timer)
        const release = () => {
          stream.getTracks().forEach(track => track.stop())
          resolve()
        }
        if (media.state === 'inactive') return release()
        media.onstop = release
        media.stop()
      })
    return {
      stop: async () => {
        await finish()
        const extension = media.mimeType.includes('mp4') ? 'm4a' : media.mimeType.includes('ogg') ? 'ogg' : 'webm'
        return urlWithName(new Blob(chunks, {type: media.mimeType}), `recorder.${extension}`)
      },
      cancel: finish,
    }
  },
}

export const createPlayer: CreatePlayer = (address, {onProgress, onEnd, onError}) => {
  const audio = new Audio(address)
  // A fresh recording has no duration until it has been played to the end.
  const length = () => (Number.isFinite(audio.duration) ? audio.duration : audio.currentTime)
  audio.ontimeupdate = () => onProgress(audio.currentTime, length())
  audio.onloadedmetadata = () => onProgress(audio.currentTime, length())
  audio.onended = onEnd
  audio.onerror = onError
  return {
    play: () => {
      audio.play().catch((error: unknown) => {
        // Pausing while the audio loads is not an error.
        if (!(error instanceof DOMException && error.name === 'AbortError')) onError()
      })
    },
    pause: () => audio.pause(),
    seek: position => void (audio.currentTime = position),
    release: () => {
      audio.ontimeupdate = audio.onloadedmetadata = audio.onended = audio.onerror = null
      audio.pause()
      audio.removeAttribute('src')
      audio.load()
    },
  }
}

export type * from './types'
