import type {MessageTable} from '..'
import {profiles} from './profiles'
import {shared} from './shared'
import {work} from './work'

export const messages: MessageTable = {...shared, ...work, ...profiles}
