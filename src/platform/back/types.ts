/** The phone's back button (in a browser: the browser's Back, and Escape). */
export interface Back {
  /**
   * The newest listener is asked first, and a layer's before all of the screens below; one that returns true ends the
   * press. Returns the release.
   */
  onPress(listener: () => boolean, isLayer?: boolean): () => void
}
