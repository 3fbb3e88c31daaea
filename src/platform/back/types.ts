/** The phone's back button (in a browser: the browser's Back, and Escape). */
export interface Back {
  /**
   * Adds a listener and returns a function that removes it. Listeners of layers are called before those of screens, the
   * newest first, until one returns true.
   */
  onPress(listener: () => boolean, isLayer?: boolean): () => void
}
