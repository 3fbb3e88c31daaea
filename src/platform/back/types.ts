/** The phone's back button (in a browser: the browser's Back, and Escape). */
export interface Back {
  /** The newest listener is asked first; one that returns true ends the press. Returns the release. */
  onPress(listener: () => boolean): () => void
}
