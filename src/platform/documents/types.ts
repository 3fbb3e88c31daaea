export interface PickedDocument {
  uri: string
  type: string
  name: string
  size: number
}
export interface Documents {
  /** Null if the pro closes the picker without choosing a document. */
  pick(options: {kinds: ReadonlyArray<'pdf' | 'image'>; multiple: boolean}): Promise<PickedDocument[] | null>
  readBase64(uri: string): Promise<string>
}
