import {sendForm, sendRequest} from './transport'
import type {Http} from './types'

export {OfflineError} from './offline'

export const http: Http = {
  send: sendRequest,
  upload: sendForm,
  putFile: ({url, fileUri, contentType}) =>
    sendRequest({method: 'PUT', url, headers: {'Content-Type': contentType}, body: {uri: fileUri}}),
  head: url => sendRequest({method: 'HEAD', url}),
}

export type * from './types'
