import type {Documents, PickedDocument} from './types'

export const fakeDocuments = {
  /** The next answer of the picker: documents, null for a cancel, or an error. */
  picked: null as PickedDocument[] | null | Error,
  /** Base64 content by URI. */
  files: {} as Record<string, string>,
}

export const documents: Documents = {
  pick: async () => {
    if (fakeDocuments.picked instanceof Error) throw fakeDocuments.picked
    return fakeDocuments.picked
  },
  readBase64: async uri => {
    const content = fakeDocuments.files[uri]
    if (content === undefined) throw new Error(`No file at ${uri}`)
    return content
  },
}

export type * from './types'
