import {act, fireEvent, screen} from '@testing-library/react-native'
import {useState} from 'react'
import {renderWithProviders} from '@/Component/testing'
import {SheetBottomContfirm} from './SheetBottomContfirm'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('onConfirm is called once, after the sheet has closed, and never after a cancel', async () => {
  const calls: string[] = []
  let open = () => {}
  function Owner() {
    const [isOpen, setIsOpen] = useState(true)
    open = () => setIsOpen(true)
    const record = (what: string) => () => {
      calls.push(what)
      setIsOpen(false)
    }
    return (
      <SheetBottomContfirm
        visible={isOpen}
        title="刪除"
        content="是否刪除？"
        onCancel={record('cancel')}
        onConfirm={record('confirm')}
      />
    )
  }
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  renderWithProviders(<Owner />)
  await wait(600)
  fireEvent.press(screen.getByText('確定'))
  await wait(500)
  expect(calls).toEqual([])
  await wait(1000)
  expect(calls).toEqual(['confirm'])

  act(() => open())
  await wait(600)
  fireEvent.press(screen.getByText('取消'))
  await wait(1500)
  expect(calls).toEqual(['confirm', 'cancel'])
})
