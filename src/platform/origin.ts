/** The sandbox on this machine, as simulators and connected phones reach it (Android through `adb reverse`). */
export const sandboxOrigin = 'http://localhost:8080'
