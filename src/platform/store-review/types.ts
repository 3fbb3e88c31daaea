/** Shows the phone's dialog for rating this app. Resolves with false if there is none. */
export type AskForReview = () => Promise<boolean>
