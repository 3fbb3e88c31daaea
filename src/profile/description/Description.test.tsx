import {QueryClientProvider} from '@tanstack/react-query'
import {act, fireEvent, screen} from '@testing-library/react-native'
import {DeviceEventEmitter, KeyboardAvoidingView, StyleSheet} from 'react-native'
import {Form} from 'react-final-form'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {renderWithProviders} from '@/Component/testing'
import {dimensions} from '@/Component/tokens'
import {queryClient} from '@/core/requests/queryClient'
import {fakeBack} from '@/platform/back/fake'
import {fakeKeyboard} from '@/platform/keyboard/fake'
import {fakeEditor} from '@/platform/rich-text/fake'
import {Description} from './Description'

function open() {
  const onBack = jest.fn()
  renderWithProviders(
    <QueryClientProvider client={queryClient}>
      <SlideLayer visible onBack={onBack}>
        <Form onSubmit={() => undefined} render={() => <Description textLimit={250} />} />
      </SlideLayer>
    </QueryClientProvider>,
  )
  return onBack
}

test('the back button closes the font menu first, then the editor', () => {
  const onBack = open()
  act(() => {
    fakeKeyboard.show()
    fakeEditor.report({isFocused: true})
  })
  fireEvent.press(screen.getByLabelText('字體 Body'))
  expect(screen.getByText('Heading')).toBeTruthy()
  act(() => void fakeBack.press())
  expect(screen.queryByText('Heading')).toBeNull()
  expect(onBack).not.toHaveBeenCalled()
  fakeBack.press()
  expect(onBack).toHaveBeenCalledTimes(1)
})

test('the toolbar stays above the keyboard', async () => {
  open()
  const editor = screen.UNSAFE_getByType(KeyboardAvoidingView)
  const header = 127
  const layout = {x: 0, y: header, width: 390, height: 844 - dimensions.navbarHeight - header}
  await act(async () => void editor.children[0]?.props.onLayout({persist: () => {}, nativeEvent: {layout}}))
  await act(
    async () =>
      void DeviceEventEmitter.emit('keyboardWillShow', {
        endCoordinates: {screenX: 0, screenY: 544, width: 390, height: 300},
      }),
  )
  expect(StyleSheet.flatten(editor.children[0]?.props.style).paddingBottom).toBe(300)
})

test('the minimum length is shown while the introduction is too short', () => {
  open()
  act(() => fakeEditor.report({wordCount: 3}))
  expect(screen.getByText('字數不可少於50個字')).toBeTruthy()
  act(() => fakeEditor.report({wordCount: 50}))
  expect(screen.queryByText('字數不可少於50個字')).toBeNull()
})
