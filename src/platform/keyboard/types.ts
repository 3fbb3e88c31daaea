export interface Keyboard {
  dismiss(): void
  /** The height is 0 when the keyboard closes. */
  onChange(listener: (height: number, isShown: boolean) => void): () => void
}
