import {profiles} from './profiles'
import {shared} from './shared'
import {work} from './work'

export const messages = {...shared, ...work, ...profiles}
