/** The sandbox serves the app and its back end at one address. */
export const sandboxOrigin = window.location.origin
