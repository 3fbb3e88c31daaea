import type {CreatePlayer, PlayerListeners, Recorder} from './types'

export interface FakePlayer {
  address: string
  isPlaying: boolean
  position: number
  isReleased: boolean
  listeners: PlayerListeners
}

export const fakeAudio = {
  players: [] as FakePlayer[],
  /** Set while a recording runs; a test calls it to report the progress. */
  progress: null as ((ms: number) => void) | null,
  cancelled: 0,
  file: 'file:///voice.m4a',
  fails: false,
}

export const recorder: Recorder = {
  start: async onProgress => {
    if (fakeAudio.fails) throw new Error('The microphone is taken')
    fakeAudio.progress = onProgress
    return {
      stop: async () => {
        fakeAudio.progress = null
        return fakeAudio.file
      },
      cancel: async () => {
        fakeAudio.progress = null
        fakeAudio.cancelled++
      },
    }
  },
}

export const createPlayer: CreatePlayer = (address, listeners) => {
  const player: FakePlayer = {address, isPlaying: false, position: 0, isReleased: false, listeners}
  fakeAudio.players.push(player)
  return {
    play: () => void (player.isPlaying = true),
    pause: () => void (player.isPlaying = false),
    seek: position => void (player.position = position),
    release: () => {
      player.isPlaying = false
      player.isReleased = true
    },
  }
}

export type * from './types'
