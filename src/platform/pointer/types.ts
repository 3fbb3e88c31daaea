export interface Pointer {
  /**
   * Runs once the press that is going on has reached what it aims at; at once when there is none. For what moves the
   * screen as a press begins, such as leaving a field: a browser finds its target by where it ends.
   */
  afterPress(run: () => void): void
}
