/** Android hands over the code of a text message that the person lets the app read. */
export type OnSmsCode = (listener: (code: string) => void) => () => void
