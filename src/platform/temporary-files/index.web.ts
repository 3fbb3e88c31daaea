import type {TemporaryFiles} from './types'

/** What is picked or recorded in a browser goes with its page. */
export const temporaryFiles: TemporaryFiles = {clear: async () => {}}

export type * from './types'
