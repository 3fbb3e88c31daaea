import {encodeMultipart} from './multipart'
import {exchange} from './transport'
import type {Http} from './types'

export {OfflineError} from './offline'

// The phone's own cookies stay out: the app says itself which cookies a request carries.
const withCookies = false

export const http: Http = {
  send: request => exchange({...request, withCookies}),
  upload: ({url, headers, parts, onProgress}) => {
    const {contentType, body} = encodeMultipart(parts)
    const others = Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'content-type')
    return exchange({
      method: 'POST',
      url,
      headers: {...Object.fromEntries(others), 'Content-Type': contentType},
      body,
      withCookies,
      onProgress,
    })
  },
  putFile: ({url, fileUri, contentType}) =>
    exchange({method: 'PUT', url, headers: {'Content-Type': contentType}, body: {uri: fileUri}, withCookies}),
  head: url => exchange({method: 'HEAD', url, withCookies}),
}

export type * from './types'
