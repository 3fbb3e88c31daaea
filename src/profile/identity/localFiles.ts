import type {MultipartPart} from '@/platform/http/types'

/** Whose identity is proved: a resident's, another person's or a company's. */
export type Role = 'permResident' | 'other' | 'business'

/** What a person shows: the card's front, and a selfie with it. A company has one document. */
export type Slot = 'front' | 'handHold' | 'document'

export interface LocalFile {
  uri: string
  base64: string
  /** Known from the picker: an address does not always tell. */
  isPdf: boolean
  name: string
}

/** Each role keeps its own files while the screen is open. */
export type LocalFileUrls = Partial<Record<Role, Partial<Record<Slot, LocalFile>>>>

const person: readonly Slot[] = ['front', 'handHold']
const slotsOf: Record<Role, readonly Slot[]> = {permResident: person, other: person, business: ['document']}

const fileNames: Record<Slot, string> = {front: 'identity-front', handHold: 'identity-handHold', document: 'identity'}

/** How the back end calls the roles. */
export const uploadCodes: Record<Role, string> = {permResident: 'ID', other: 'O', business: 'B'}

/** The files to send, in their order; nothing while one is missing. */
export function partsOf(files: LocalFileUrls, role: Role): MultipartPart[] | undefined {
  const parts = slotsOf[role].flatMap(slot => {
    const file = files[role]?.[slot]
    const type = file?.isPdf ? 'pdf' : 'jpg'
    return file?.base64 ? [{name: 'mediaFile', type, filename: `${fileNames[slot]}.${type}`, data: file.base64}] : []
  })
  return parts.length === slotsOf[role].length ? parts : undefined
}
