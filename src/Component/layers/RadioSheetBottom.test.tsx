import {act, fireEvent, screen} from '@testing-library/react-native'
import {Button} from '../buttons/Button'
import {RadioSheetBottom} from './RadioSheetBottom'
import {renderWithProviders} from '../testing'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

test('a choice is reported once the sheet has closed, and none if the pro dismisses the sheet', async () => {
  const onConfirm = jest.fn()
  const onToggle = jest.fn()
  const ownAction = jest.fn()
  renderWithProviders(
    <RadioSheetBottom
      header="狀態"
      selectedValue=""
      onConfirm={onConfirm}
      onToggle={onToggle}
      options={[
        {value: 'all', label: '全部'},
        {value: 'hired', label: '已聘用'},
        {value: 'report', label: '舉報', onPress: ownAction},
      ]}
    >
      <Button label="篩選" />
    </RadioSheetBottom>,
  )

  const open = async () => {
    fireEvent.press(screen.getByText('篩選'))
    await wait(600)
  }
  await open()
  expect(screen.getByRole('button', {name: '確定'})).toBeDisabled()
  fireEvent.press(screen.getByText('已聘用'))
  fireEvent.press(screen.getByText('確定'))
  await wait(600)
  expect(onConfirm).not.toHaveBeenCalled()
  await wait(200)
  expect(onConfirm.mock.calls).toEqual([['hired']])

  await open()
  fireEvent.press(screen.getByText('全部'))
  fireEvent.press(screen.getByLabelText('關閉'))
  await wait(1000)
  expect(onConfirm).toHaveBeenCalledTimes(1)

  await open()
  fireEvent.press(screen.getByText('舉報'))
  expect(ownAction.mock.calls).toEqual([['report']])
  await wait(600)
  await wait(200)
  expect(onConfirm).toHaveBeenLastCalledWith('report')
  expect(onToggle.mock.calls).toEqual([[true], [true], [false], [true]])
})
