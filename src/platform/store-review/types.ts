/** Has the phone's store show its dialog for rating this app. False where there is none to show. */
export type AskForReview = () => Promise<boolean>
