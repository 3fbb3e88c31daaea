import {randomUUID} from 'node:crypto'
import type {UploadedFile} from './kit'

interface StoredFile {
  world: string
  filename: string
  type: string
  bytes: Uint8Array
}

const files = new Map<string, StoredFile>()

/** Removes folders from a client's file name, which goes into an address and a header. */
const safeName = (name: string): string => name.split(/[\\/]/).pop() || 'file'

export const saveFile = (world: string, {filename, type, bytes}: Omit<UploadedFile, 'name'>): string => {
  const id = randomUUID()
  const name = safeName(filename)
  files.set(id, {world, filename: name, type, bytes})
  return `/uploads/${id}/${encodeURIComponent(name)}`
}

/** The file at "/uploads/<id>/<name>". */
export const fileAt = (path: string): StoredFile | undefined => files.get(path.split('/')[2] ?? '')

export const deleteFiles = (world: string): void => {
  for (const [id, file] of files) if (file.world === world) files.delete(id)
}
