/** @jest-environment jsdom */
import {openDialog} from '../browser/dialog'
import {back} from './index.web'

const escape = (more?: KeyboardEventInit) => {
  for (const type of ['keydown', 'keyup']) {
    document.body.dispatchEvent(new KeyboardEvent(type, {key: 'Escape', bubbles: true, cancelable: true, ...more}))
  }
}
const pressBack = () => window.dispatchEvent(new PopStateEvent('popstate'))

test('a press goes to the newest listener first, and stops at the first one that handles it', () => {
  const called: string[] = []
  const releases = [
    back.onPress(() => !!called.push('screen')),
    back.onPress(() => !called.push('sheet')),
    back.onPress(() => !!called.push('dialog')),
  ]
  pressBack()
  expect(called).toEqual(['dialog'])
  releases[2]?.()
  escape()
  expect(called).toEqual(['dialog', 'sheet', 'screen'])
  releases.forEach(release => release())
  pressBack()
  expect(called).toHaveLength(3)
})

test('layers get the press before screens, even before screens with a newer listener', () => {
  const called: string[] = []
  const releases = [
    back.onPress(() => !called.push('sheet'), true),
    back.onPress(() => !called.push('dialog'), true),
    back.onPress(() => !!called.push('screen')),
  ]
  pressBack()
  expect(called).toEqual(['dialog', 'sheet', 'screen'])
  releases.forEach(release => release())
})

test('Escape does not go back while a character is being composed', () => {
  const onBack = jest.fn(() => true)
  const release = back.onPress(onBack)
  escape({isComposing: true})
  expect(onBack).not.toHaveBeenCalled()
  escape()
  expect(onBack).toHaveBeenCalledTimes(1)
  release()
})

test('an open alert takes the press first, then other elements that handle Escape, then the listeners', () => {
  // jsdom does not implement these.
  Object.assign(HTMLDialogElement.prototype, {showModal: () => {}, close: () => {}})
  const onBack = jest.fn(() => true)
  const onEscape = jest.fn((event: KeyboardEvent) => event.stopPropagation())
  const onDismiss = jest.fn()
  back.onPress(onBack)
  document.addEventListener('keyup', onEscape)
  openDialog({title: 'Sure?', choices: [{text: 'Yes'}], onDismiss})

  pressBack()
  expect([onDismiss, onEscape, onBack].map(spy => spy.mock.calls.length)).toEqual([1, 0, 0])
  pressBack()
  expect([onDismiss, onEscape, onBack].map(spy => spy.mock.calls.length)).toEqual([1, 1, 0])
  document.removeEventListener('keyup', onEscape)
  pressBack()
  expect(onBack).toHaveBeenCalledTimes(1)
})
