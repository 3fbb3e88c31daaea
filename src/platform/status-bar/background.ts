import {createEmitter} from '../emitter'

/** On Android the app extends behind the status bar; the frame around the app fills that strip with this colour. */
export const barBackground = {color: 'white', changes: createEmitter<[]>()}
