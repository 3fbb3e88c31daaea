import {readFileSync} from 'node:fs'
import {join} from 'node:path'
import {saveFile} from '../files'

const HEADER_BYTES = 44
const SAMPLE_RATE = 8000

/** A simple tune as a WAV file, so that playing a voice message makes a sound. */
function tune(seconds: number): Uint8Array {
  const length = seconds * SAMPLE_RATE
  const file = Buffer.alloc(HEADER_BYTES + length, 128)
  file.write('RIFF', 0)
  file.writeUInt32LE(HEADER_BYTES - 8 + length, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(SAMPLE_RATE, 24)
  file.writeUInt32LE(SAMPLE_RATE, 28)
  file.writeUInt16LE(1, 32)
  file.writeUInt16LE(8, 34)
  file.write('data', 36)
  file.writeUInt32LE(length, 40)
  const notes = [220, 247, 277, 247, 220, 185]
  for (let sample = 0; sample < length; sample++) {
    const beat = (sample / SAMPLE_RATE) * 3
    const pitch = notes[Math.floor(beat) % notes.length] ?? 220
    const loudness = 40 * Math.sin(Math.PI * (beat % 1))
    file[HEADER_BYTES + sample] = 128 + Math.round(loudness * Math.sin((2 * Math.PI * pitch * sample) / SAMPLE_RATE))
  }
  return file
}

/** A PDF page with a line of text, padded to a realistic size. */
function page(line: string, size: number): Uint8Array {
  const content = `BT /F1 24 Tf 72 720 Td (${line}) Tj ET`
  const parts = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  let text = '%PDF-1.4\n'
  const starts = parts.map((part, index) => {
    const start = text.length
    text += `${index + 1} 0 obj\n${part}\nendobj\n`
    return String(start).padStart(10, '0')
  })
  const end = (start: number) =>
    `xref\n0 ${parts.length + 1}\n0000000000 65535 f \n${starts.map(offset => `${offset} 00000 n \n`).join('')}` +
    `trailer\n<< /Size ${parts.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`
  const filling = Math.max(0, size - text.length - end(text.length).length - 2)
  text += `%${' '.repeat(filling)}\n`
  return Buffer.from(text + end(text.length), 'latin1')
}

// All worlds share the seed files, which survive a reset.
const save = (filename: string, type: string, bytes: Uint8Array) => saveFile('seeds', {filename, type, bytes})

export const voiceFile = save('voice.m4a', 'audio/wav', tune(7))
export const documentFile = save('搬屋報價單.pdf', 'application/pdf', page('Moving quotation', 12_000))
export const videoFile = save('stairs.webm', 'video/webm', readFileSync(join(__dirname, '../media/stairs.webm')))
