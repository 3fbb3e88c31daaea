import {fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '../../testing'
import {cutText} from './cutText'
import {TextInput} from './TextInput'

test.each([
  ['12.345', '12.34'],
  ['0.999', '0.99'],
  ['12.3', '12.3'],
  ['12.', '12.'],
  ['0.000', '0.000'],
  ['', ''],
  ['-5', '-5'],
  ['1.2.3', '1.2.3'],
  ['10000000', '9999999'],
])('the price %p becomes %p', (typed, expected) => {
  const change = jest.fn()
  renderWithProviders(
    <TextInput
      input={{value: '1', onChange: change}}
      label="價錢"
      max={9999999}
      textInputProps={{keyboardType: 'numeric'}}
    />,
  )
  fireEvent.changeText(screen.getByLabelText('價錢'), typed)
  expect(change.mock.calls).toEqual([[expected]])
})

test.each([
  ['abcdef', 3, 'abc'],
  ['ab', 3, 'ab'],
  ['ab😀', 3, 'ab'],
  ['a👍🏽b', 4, 'a'],
  ['a👨‍👩‍👧', 6, 'a'],
  ['🇭🇰🇬🇧', 6, '🇭🇰'],
  ['e\u0301e\u0301', 3, 'e\u0301'],
])('%p cut to %i is %p: no character is cut in half', (text, limit, cut) => {
  expect(cutText(text, limit)).toBe(cut)
})

test('a field shows its error only once touched, and always the length of its text', () => {
  const field = (touched: boolean) => (
    <TextInput
      input={{value: '搬屋'}}
      meta={{touched, error: '必須填寫', submitError: '未能儲存'}}
      label="名稱"
      lengthLimit={35}
      assistiveText="簡短"
    />
  )
  const {rerender} = renderWithProviders(field(false))
  expect(screen.queryByText('必須填寫')).toBeNull()
  expect(screen.getByText('2/35')).toBeTruthy()
  rerender(field(true))
  expect(screen.getByText('必須填寫')).toBeTruthy()
  expect(screen.queryByText('簡短')).toBeNull()
})
