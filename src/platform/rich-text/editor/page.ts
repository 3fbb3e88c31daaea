/** The page that phones show in a web view: the editor, and its messages to and from the app. */
import type {EditorCommand, EditorSettings} from '../types'
import {createEditor} from './createEditor'

declare global {
  interface Window {
    /** The app writes them into the page. */
    editorSettings: EditorSettings & {title: string}
    editorRun: (command: EditorCommand) => void
    editorSendContent: (id: number) => void
    ReactNativeWebView: {postMessage(text: string): void}
  }
}

const send = (message: object) => window.ReactNativeWebView.postMessage(JSON.stringify(message))
const {title, ...settings} = window.editorSettings

/** How often the app gets the text while it changes: the phone may discard this page at any time to free memory. */
const TEXT_INTERVAL_MS = 2000
let isTextDue = false
function sendText() {
  isTextDue = false
  const content = editor.peekContent()
  if (content) send({content})
}

let lastState = ''
const editor = createEditor(document.body, settings, title, state => {
  // One key press may cause several transactions; the same state is sent only once.
  const text = JSON.stringify(state)
  if (text !== lastState) send({state})
  lastState = text
  if (isTextDue || !state.canUndo) return
  isTextDue = true
  setTimeout(sendText, TEXT_INTERVAL_MS)
})
window.editorRun = command => void editor.run(command)
window.editorSendContent = id => send({id, content: editor.getContent()})
// The keyboard has opened and made the page smaller.
window.addEventListener('resize', () => editor.showCaret())
