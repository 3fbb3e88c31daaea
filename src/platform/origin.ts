/** Where the sandbox answers a phone or simulator on this machine (Android reaches it by `adb reverse`). */
export const sandboxOrigin = 'http://localhost:8080'
