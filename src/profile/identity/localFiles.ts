import type {MultipartPart} from '@/platform/http/types'

/** Who is being verified: a permanent resident, another person or a company. */
export type Role = 'permResident' | 'other' | 'business'

/** A person provides the front of the identity card and a selfie with it, a company a single document. */
export type Slot = 'front' | 'handHold' | 'document'

export interface LocalFile {
  uri: string
  base64: string
  /** Known from the picker, since a URI does not always show it. */
  isPdf: boolean
  name: string
}

/** Each role keeps its own files while the screen is open. */
export type LocalFileUrls = Partial<Record<Role, Partial<Record<Slot, LocalFile>>>>

const person: readonly Slot[] = ['front', 'handHold']
const slotsOf: Record<Role, readonly Slot[]> = {permResident: person, other: person, business: ['document']}

const fileNames: Record<Slot, string> = {front: 'identity-front', handHold: 'identity-handHold', document: 'identity'}

/** The back end's codes for the roles. */
export const uploadCodes: Record<Role, string> = {permResident: 'ID', other: 'O', business: 'B'}

/** The files to send, in order; undefined while one is missing. */
export function partsOf(files: LocalFileUrls, role: Role): MultipartPart[] | undefined {
  const parts = slotsOf[role].flatMap(slot => {
    const file = files[role]?.[slot]
    const type = file?.isPdf ? 'pdf' : 'jpg'
    return file?.base64 ? [{name: 'mediaFile', type, filename: `${fileNames[slot]}.${type}`, data: file.base64}] : []
  })
  return parts.length === slotsOf[role].length ? parts : undefined
}
