export interface DialogChoice {
  text: string
  isQuiet?: boolean
  isDangerous?: boolean
  onPress?: () => void
}

interface OpenDialog {
  element: HTMLDialogElement
  /** Called on Escape and Back; undefined if only a button may close the dialog. */
  dismiss?: () => void
}

const openDialogs: OpenDialog[] = []

// The newest dialog handles Escape before the app's own modals and screens can.
const takeEscape = (event: KeyboardEvent) => {
  const top = openDialogs.at(-1)
  if (event.key !== 'Escape' || !top) return
  event.preventDefault()
  event.stopImmediatePropagation()
  if (event.type === 'keyup') top.dismiss?.()
}
document.addEventListener('keydown', takeEscape, true)
document.addEventListener('keyup', takeEscape, true)

const styles = `
.phone-dialog{box-sizing:border-box;width:min(300px,calc(100vw - 48px));padding:0;border:0;border-radius:14px;
  background:#fff;color:#222;font:16px/1.45 -apple-system,BlinkMacSystemFont,"Segoe UI",Roboto,Helvetica,Arial,sans-serif;
  box-shadow:0 12px 40px rgba(0,0,0,.25)}
.phone-dialog::backdrop{background:rgba(0,0,0,.4)}
.phone-dialog h2{margin:20px 20px 0;font-size:18px;line-height:1.35}
.phone-dialog p{margin:12px 20px 0;white-space:pre-wrap;overflow-wrap:anywhere;max-height:50vh;overflow:auto}
.phone-dialog div{display:flex;flex-wrap:wrap;justify-content:flex-end;gap:4px;padding:12px}
.phone-dialog div.many{flex-direction:column;align-items:stretch}
.phone-dialog button{min-height:44px;padding:0 12px;border:0;border-radius:8px;background:none;color:#12777b;
  font:inherit;font-weight:600;cursor:pointer}
.phone-dialog button:hover{background:#f3f4f6}
.phone-dialog button:focus-visible{outline:2px solid #12777b;outline-offset:-2px}
.phone-dialog button.quiet{color:#5b606b;font-weight:400}
.phone-dialog button.dangerous{color:#c01a2f}`

const addStyles = () => {
  if (document.getElementById('phone-dialog')) return
  const style = document.createElement('style')
  style.id = 'phone-dialog'
  style.textContent = styles
  document.head.append(style)
}

let count = 0

/** Simulates the phone's native dialogs. The dialog is above everything, including the app's own modals. */
export const openDialog = (content: {
  title: string
  message?: string
  choices: DialogChoice[]
  /** Called when Escape, Back or a press outside closes the dialog. Without it, only a button can close it. */
  onDismiss?: () => void
}): void => {
  addStyles()
  const id = `phone-dialog-${++count}`
  const element = document.createElement('dialog')
  element.className = 'phone-dialog'
  element.setAttribute('role', 'alertdialog')
  const previousFocus = document.activeElement

  const close = (onClosed?: () => void) => {
    const index = openDialogs.findIndex(open => open.element === element)
    // A second press on a closing dialog does nothing.
    if (index < 0) return
    openDialogs.splice(index, 1)
    element.close()
    element.remove()
    if (previousFocus instanceof HTMLElement && previousFocus.isConnected) previousFocus.focus({preventScroll: true})
    onClosed?.()
  }

  const addText = (tag: 'h2' | 'p', name: string, text: string, attribute: string) => {
    if (!text) return
    const line = document.createElement(tag)
    line.id = `${id}-${name}`
    line.textContent = text
    element.setAttribute(attribute, line.id)
    element.append(line)
  }
  addText('h2', 'title', content.title, 'aria-labelledby')
  addText('p', 'text', content.message ?? '', content.title ? 'aria-describedby' : 'aria-labelledby')

  const row = document.createElement('div')
  if (content.choices.length > 2) row.className = 'many'
  for (const choice of content.choices) {
    const button = document.createElement('button')
    button.type = 'button'
    button.textContent = choice.text
    if (choice.isQuiet) button.className = 'quiet'
    if (choice.isDangerous) button.className = 'dangerous'
    button.onclick = () => close(choice.onPress)
    row.append(button)
  }
  element.append(row)

  const {onDismiss} = content
  const dismiss = onDismiss && (() => close(onDismiss))
  // The browser would close the dialog without calling `onDismiss`.
  element.addEventListener('cancel', event => event.preventDefault())
  element.addEventListener('click', event => event.target === element && dismiss?.())

  document.body.append(element)
  openDialogs.push({element, dismiss})
  element.showModal()
  // The last button is the default one.
  row.querySelector<HTMLButtonElement>('button:last-child')?.focus()
}
