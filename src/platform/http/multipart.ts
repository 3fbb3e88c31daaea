import type {MultipartPart} from './types'

/** Escapes quotes and line breaks, so that a file name can neither end its quotes nor add a header. */
const quoted = (name: string) =>
  `"${name.replace(/["\r\n]/g, character => (character === '"' ? '%22' : character === '\r' ? '%0D' : '%0A'))}"`

const bytesOfBase64 = (content: string): Uint8Array<ArrayBuffer> => {
  const text = atob(content.replace(/^data:[^,]*,/, '').replace(/\s/g, ''))
  const bytes = new Uint8Array(text.length)
  for (let index = 0; index < text.length; index++) bytes[index] = text.charCodeAt(index)
  return bytes
}

/** Joins the parts in order into one body. Files are given in Base64 and sent as bytes. */
export const encodeMultipart = (
  parts: readonly MultipartPart[],
): {contentType: string; body: Uint8Array<ArrayBuffer>} => {
  const boundary = `----part${Math.random().toString(36).slice(2)}${Math.random().toString(36).slice(2)}`
  const encoder = new TextEncoder()
  const pieces = parts.flatMap(({name, data, type, filename}) => [
    encoder.encode(
      `--${boundary}\r\nContent-Disposition: form-data; name=${quoted(name)}` +
        (filename === undefined ? '' : `; filename=${quoted(filename)}`) +
        (type === undefined ? '' : `\r\nContent-Type: ${type.replace(/[\r\n]/g, '')}`) +
        '\r\n\r\n',
    ),
    type === undefined ? encoder.encode(data) : bytesOfBase64(data),
    encoder.encode('\r\n'),
  ])
  pieces.push(encoder.encode(`--${boundary}--\r\n`))

  const body = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0))
  let offset = 0
  for (const piece of pieces) {
    body.set(piece, offset)
    offset += piece.length
  }
  return {contentType: `multipart/form-data; boundary=${boundary}`, body}
}
