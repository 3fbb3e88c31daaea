export interface Recording {
  /** The file's address, whose ending tells what it holds. */
  stop(): Promise<string>
  cancel(): Promise<void>
}
export interface Recorder {
  /** Progress in milliseconds. */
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
  /** Seconds played and playable. */
  onProgress(position: number, length: number): void
  onEnd(): void
  onError(): void
}
/** Plays with the silent switch on. */
export type CreatePlayer = (address: string, listeners: PlayerListeners) => Player
