import {getDocumentAsync} from 'expo-document-picker'
import {File} from 'expo-file-system'
import type {Documents} from './types'

const accepted = {pdf: 'application/pdf', image: 'image/*'}

export const documents: Documents = {
  pick: async ({kinds, multiple}) => {
    const answer = await getDocumentAsync({
      type: kinds.map(kind => accepted[kind]),
      multiple,
      copyToCacheDirectory: true,
    })
    if (answer.canceled) return null
    return answer.assets.map(({uri, name, mimeType, size}) => ({
      uri,
      name,
      type: mimeType ?? 'application/octet-stream',
      size: size ?? new File(uri).size,
    }))
  },
  readBase64: uri => new File(uri).base64(),
}

export type * from './types'
