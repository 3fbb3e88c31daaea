export interface Keyboard {
  dismiss(): void
  /** Height is 0 when the keyboard goes. */
  onChange(listener: (height: number, isShown: boolean) => void): () => void
}
