/** The sandbox on this machine. The iOS simulator reaches it directly, Android devices through `adb reverse`. */
export const sandboxOrigin = 'http://localhost:8080'
