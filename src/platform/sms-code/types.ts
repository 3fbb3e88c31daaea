/** Android only: passes on the code of a text message that the pro lets the app read. */
export type OnSmsCode = (listener: (code: string) => void) => () => void
