export interface PickedDocument {
  uri: string
  type: string
  name: string
  size: number
}
export interface Documents {
  /** Null when the person closed the picker without a choice. */
  pick(options: {kinds: ReadonlyArray<'pdf' | 'image'>; multiple: boolean}): Promise<PickedDocument[] | null>
  readBase64(uri: string): Promise<string>
}
