/** Size of the phone shown in a wide window. It is an iframe, because the app reads its window's size only at start. */
const WIDTH = 390
const HEIGHT = 844
const MARGIN = 24

const styles = `
html,body{height:100%;margin:0;background:#e9ecef}
#root{display:flex;height:100%;align-items:center;justify-content:center;overflow:hidden;background:none}
#root iframe{flex:none;width:${WIDTH}px;height:${HEIGHT}px;border:0;border-radius:36px;background:#fff;
  box-shadow:0 0 0 10px #20242a,0 24px 60px rgba(32,36,42,.28)}`

export const showPhoneFrame = (root: HTMLElement): void => {
  const style = document.createElement('style')
  style.textContent = styles
  document.head.append(style)

  const frame = document.createElement('iframe')
  frame.title = document.title
  frame.src = window.location.href
  root.replaceChildren(frame)
  frame.onload = () => frame.contentWindow?.focus()

  const fit = () => {
    const scale = Math.min(1, (window.innerHeight - 2 * MARGIN) / HEIGHT)
    frame.style.transform = scale < 1 ? `scale(${scale})` : ''
  }
  fit()
  window.addEventListener('resize', fit)

  // In this page's console, too, `window.phone` controls the app in the frame.
  Object.defineProperty(window, 'phone', {get: () => frame.contentWindow?.phone})
}
