import {act, fireEvent, screen} from '@testing-library/react-native'
import {useState} from 'react'
import {draw} from '@/Component/testing'
import {SheetBottomContfirm} from './SheetBottomContfirm'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('what was confirmed happens once, after the sheet has gone; a cancelled sheet does nothing', async () => {
  const told: string[] = []
  let open = () => {}
  function Owner() {
    const [isOpen, setIsOpen] = useState(true)
    open = () => setIsOpen(true)
    const tell = (what: string) => () => {
      told.push(what)
      setIsOpen(false)
    }
    return (
      <SheetBottomContfirm
        visible={isOpen}
        title="刪除"
        content="是否刪除？"
        onCancel={tell('cancel')}
        onConfirm={tell('confirm')}
      />
    )
  }
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  draw(<Owner />)
  await wait(600)
  fireEvent.press(screen.getByText('確定'))
  await wait(500)
  expect(told).toEqual([])
  await wait(1000)
  expect(told).toEqual(['confirm'])

  act(() => open())
  await wait(600)
  fireEvent.press(screen.getByText('取消'))
  await wait(1500)
  expect(told).toEqual(['confirm', 'cancel'])
})
