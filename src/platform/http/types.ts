export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE' | 'HEAD'
export interface HttpRequest {
  method: HttpMethod
  /** The full URL, including its query. */
  url: string
  /** In a browser the `Cookie` header becomes real cookies, and `User-Agent` is dropped. */
  headers?: Record<string, string>
  body?: string
  signal?: AbortSignal
  /** How long to wait for the reply; 30 s by default. */
  timeoutMs?: number
}
export interface HttpReply {
  status: number
  ok: boolean
  /** Lower-case names. */
  headers: Record<string, string>
  text: string
}
export interface MultipartPart {
  name: string
  /** Plain text, or a file's content in Base64 when `type` is given. */
  data: string
  type?: string
  filename?: string
}
export interface Http {
  /** Rejects with an `OfflineError` when no reply came in time; any status resolves. */
  send(request: HttpRequest): Promise<HttpReply>
  /** POST of the parts in order, with these headers and a content type; progress at most every 250 ms. */
  upload(request: {
    url: string
    headers: Record<string, string>
    parts: readonly MultipartPart[]
    onProgress?: (sent: number, total: number) => void
  }): Promise<HttpReply>
  /** PUT of a local file's bytes with only its content type: no cookie, no token. */
  putFile(request: {url: string; fileUri: string; contentType: string}): Promise<HttpReply>
  /** HEAD without cookies or the app's headers. */
  head(url: string): Promise<HttpReply>
}
