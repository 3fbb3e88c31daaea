import {createRequestTypes} from './requestTypes'

export const APP_EVENT = createRequestTypes('APP_EVENT')

/** Notes something for the back end's event log. Nothing waits for the answer. */
export const requestAppEvent = (code: string, data: unknown, noLoading = false) => ({
  type: APP_EVENT.REQUEST,
  noLoading,
  data: {code, data},
})
