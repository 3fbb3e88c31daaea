import type {TemporaryFiles} from './types'

/** A browser frees picked and recorded files when the page closes. */
export const temporaryFiles: TemporaryFiles = {clear: async () => {}}

export type * from './types'
