import {createEmitter} from '../emitter'

/** Android draws the app behind its status bar; the frame around the app paints that strip. */
export const barBackground = {color: 'white', onChange: createEmitter<[]>()}
