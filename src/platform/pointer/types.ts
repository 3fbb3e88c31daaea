export interface Pointer {
  /**
   * Runs after the current press, or at once if there is none. Use it for layout changes when a field loses the focus:
   * in a browser they would move a button away before its click.
   */
  afterPress(run: () => void): void
}
