/** The phones' page: the editor, and its line to the app. */
import type {EditorCommand, EditorSettings} from '../types'
import {createEditor} from './createEditor'

declare global {
  interface Window {
    /** The app writes them into the page. */
    editorSettings: EditorSettings & {title: string}
    editorRun: (command: EditorCommand) => void
    editorAsk: (id: number) => void
    ReactNativeWebView: {postMessage(text: string): void}
  }
}

const send = (message: object) => window.ReactNativeWebView.postMessage(JSON.stringify(message))
const {title, ...settings} = window.editorSettings

/** The phone may take the page's memory at any time: the app knows what was written until shortly before. */
const BETWEEN_TEXTS_MS = 2000
let isTextDue = false
function tellText() {
  isTextDue = false
  const content = editor.glance()
  if (content) send({content})
}

let told = ''
const editor = createEditor(document.body, settings, title, state => {
  // One key press may be several steps to the editor.
  const text = JSON.stringify(state)
  if (text !== told) send({state})
  told = text
  if (isTextDue || !state.canUndo) return
  isTextDue = true
  setTimeout(tellText, BETWEEN_TEXTS_MS)
})
window.editorRun = command => void editor.run(command)
window.editorAsk = id => send({id, content: editor.getContent()})
// The keyboard has taken its room.
window.addEventListener('resize', () => editor.showCaret())
