export {appLanguage} from './index'

export type * from './types'
