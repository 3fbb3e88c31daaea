import {act, fireEvent, render, screen} from '@testing-library/react-native'
import type {ReactElement} from 'react'
import {Field, Form} from 'react-final-form'
import {IntlProvider} from 'react-intl'
import {Text} from 'react-native'
import {Dropdown} from './Dropdown'
import {useFormField, useFormValue} from './formFields'
import {RadioButton} from './RadioButton'
import {TextInputControl, type TextInputControlProps} from './TextInputControl'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const inChinese = (element: ReactElement) => (
  <IntlProvider locale="zh-hk" onError={() => {}}>
    {element}
  </IntlProvider>
)

test('a form field keeps what is typed and shows its error once touched', () => {
  const onSubmit = jest.fn()
  render(
    inChinese(
      <Form onSubmit={onSubmit} initialValues={{price: 5}}>
        {() => (
          <Field
            name="price"
            component={TextInputControl}
            label="價錢"
            validate={value => (value ? undefined : '必須填寫')}
          />
        )}
      </Form>,
    ),
  )
  const field = screen.getByLabelText('價錢')
  expect(field.props.value).toBe('5')
  fireEvent(field, 'focus')
  fireEvent.changeText(field, '')
  expect(screen.queryByText('必須填寫')).toBeNull()
  fireEvent(field, 'blur')
  expect(screen.getByText('必須填寫')).toBeTruthy()
  fireEvent.changeText(field, '380')
  expect(field.props.value).toBe('380')
  expect(screen.queryByText('必須填寫')).toBeNull()
})

test("a field that mounts late or again shows and keeps the form's current value", () => {
  const shown: unknown[] = []
  function Name() {
    const {input, meta} = useFormField('name')
    shown.push(input.value)
    return <TextInputControl input={input} meta={meta} label="名稱" />
  }
  let form: {change: (name: 'name', value: string) => void; getState: () => {values: object}} | undefined
  const formElement = (hasField: boolean) =>
    inChinese(
      <Form onSubmit={() => undefined} initialValues={start}>
        {props => {
          form = props.form
          return hasField && <Name />
        }}
      </Form>,
    )
  const start = {name: '舊'}
  const {rerender} = render(formElement(false))
  act(() => form?.change('name', '新'))
  rerender(formElement(true))
  fireEvent.changeText(screen.getByLabelText('名稱'), '更新')
  rerender(formElement(false))
  rerender(formElement(true))
  expect(new Set(shown)).toEqual(new Set(['新', '更新']))
  expect(form?.getState().values).toEqual({name: '更新'})
})

test.each([
  ['together with all components that read it', false],
  ['although another component still reads it', true],
])('a required field no longer blocks the form once it has unmounted, %s', (_, isReadOutside) => {
  const Reader = () => <>{useFormValue('district')}</>
  function District() {
    useFormField('district', {validate: value => (value ? undefined : '必須填寫')})
    return <Reader />
  }
  const onSubmit = jest.fn()
  let submit: (() => void) | undefined
  const formElement = (hasField: boolean) => (
    <Form onSubmit={onSubmit}>
      {({handleSubmit}) => {
        submit = () => void handleSubmit()
        return (
          <Text>
            {isReadOutside && <Reader />}
            {hasField && <District />}
          </Text>
        )
      }}
    </Form>
  )
  const {rerender} = render(formElement(true))
  act(() => submit?.())
  expect(onSubmit).not.toHaveBeenCalled()
  rerender(formElement(false))
  act(() => submit?.())
  expect(onSubmit).toHaveBeenCalledTimes(1)
})

test.each<[string, Partial<TextInputControlProps>, string | null]>([
  ['no error before it is touched', {meta: {error: 'own'}}, null],
  ['its own error once touched', {meta: {touched: true, error: 'own', submitError: 'sent'}}, 'own'],
  ["the server's error", {meta: {touched: true, submitError: 'sent'}}, 'sent'],
  [
    'its own error, even untouched, if the screen passes one as well',
    {meta: {error: 'own'}, customError: 'custom'},
    'own',
  ],
  [
    "the screen's error first if asked to",
    {meta: {touched: true, error: 'own'}, customError: 'custom', showCustomErrorFirst: true},
    'custom',
  ],
  ['no text if only the border marks the error', {meta: {touched: true, error: 'own'}, showErrorMessage: false}, null],
])('a field shows %s', (_, props, expected) => {
  render(inChinese(<TextInputControl input={{value: ''}} meta={{}} {...props} />))
  expect(screen.queryByRole('alert')?.props.children ?? null).toBe(expected)
})

test('a choice closes the dropdown at once and is reported just after', () => {
  const onChange = jest.fn()
  const options = [
    {label: '每小時', value: 'hour', searchValue: 'ab'},
    {label: '每堂', value: 'lesson', searchValue: 'AB'},
  ]
  render(inChinese(<Dropdown label="單位" options={options} selectedValue="hour" onChange={onChange} withSearch />))
  fireEvent.press(screen.getByRole('button', {name: '單位 每小時'}))
  const box = screen.getByRole('searchbox')
  fireEvent.changeText(box, 'a')
  fireEvent.changeText(box, 'AB')
  expect(screen.getAllByRole('radio')).toHaveLength(2)
  wait(200)
  fireEvent.press(screen.getByRole('radio', {name: '每堂'}))
  expect(screen.queryByRole('radio', {name: '每小時'})).toBeNull()
  expect(onChange).not.toHaveBeenCalled()
  wait(0)
  expect(onChange).toHaveBeenCalledWith('lesson')
  wait(500)
  expect(screen.queryByRole('radio')).toBeNull()
})

test('choosing another option closes and blurs the text box of a free-text option', () => {
  const onBlur = jest.fn()
  const option = (selected: boolean) =>
    inChinese(
      <RadioButton
        label="其他"
        value="other"
        type="textInput"
        selected={selected}
        testID="other"
        textInputConfig={{value: '搬琴', onBlur}}
      />,
    )
  const {rerender} = render(option(true))
  expect(screen.getByDisplayValue('搬琴')).toBeTruthy()
  rerender(option(false))
  expect(screen.queryByDisplayValue('搬琴')).toBeNull()
  expect(onBlur).toHaveBeenCalledTimes(1)
})
