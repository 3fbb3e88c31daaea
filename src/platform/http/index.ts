import {encodeMultipart} from './multipart'
import {sendRequest} from './transport'
import type {Http} from './types'

export {OfflineError} from './offline'

// Requests carry only the cookies in their own headers, not those that the phone has stored.
const withCookies = false

export const http: Http = {
  send: request => sendRequest({...request, withCookies}),
  upload: ({url, headers, parts, onProgress}) => {
    const {contentType, body} = encodeMultipart(parts)
    const others = Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'content-type')
    return sendRequest({
      method: 'POST',
      url,
      headers: {...Object.fromEntries(others), 'Content-Type': contentType},
      body,
      withCookies,
      onProgress,
    })
  },
  putFile: ({url, fileUri, contentType}) =>
    sendRequest({method: 'PUT', url, headers: {'Content-Type': contentType}, body: {uri: fileUri}, withCookies}),
  head: url => sendRequest({method: 'HEAD', url, withCookies}),
}

export type * from './types'
