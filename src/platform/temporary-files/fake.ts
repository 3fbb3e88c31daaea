import type {TemporaryFiles} from './types'

export const fakeTemporaryFiles = {cleared: 0}

export const temporaryFiles: TemporaryFiles = {clear: async () => void fakeTemporaryFiles.cleared++}

export type * from './types'
