import {chooseFiles, readAsBase64} from '../browser/files'
import type {Documents} from './types'

const accepted = {pdf: 'application/pdf', image: 'image/*'}

export const documents: Documents = {
  pick: async ({kinds, multiple}) => {
    const files = await chooseFiles({accept: kinds.map(kind => accepted[kind]).join(','), multiple})
    return (
      files && files.map(file => ({uri: URL.createObjectURL(file), type: file.type, name: file.name, size: file.size}))
    )
  },
  readBase64: async uri => readAsBase64(await (await fetch(uri)).blob()),
}

export type * from './types'
