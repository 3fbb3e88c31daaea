export interface Recording {
  /** Resolves with the file's URI, whose extension shows the format. */
  stop(): Promise<string>
  cancel(): Promise<void>
}
export interface Recorder {
  start(onProgress: (ms: number) => void): Promise<Recording>
}
export interface Player {
  play(): void
  pause(): void
  /** Seconds. */
  seek(position: number): void
  release(): void
}
export interface PlayerListeners {
  /** Both in seconds. */
  onProgress(position: number, length: number): void
  onEnd(): void
  onError(): void
}
/** Plays even if the phone is in silent mode. */
export type CreatePlayer = (address: string, listeners: PlayerListeners) => Player
