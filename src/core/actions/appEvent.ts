import {createRequestTypes} from './requestTypes'

export const APP_EVENT = createRequestTypes('APP_EVENT')

/** Adds an entry to the back end's event log. With `noLoading` it is sent without the loading overlay. */
export const requestAppEvent = (code: string, data: unknown, noLoading = false) => ({
  type: APP_EVENT.REQUEST,
  noLoading,
  data: {code, data},
})
