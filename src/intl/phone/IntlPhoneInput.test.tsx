import {act, fireEvent, screen} from '@testing-library/react-native'
import {Field, Form} from 'react-final-form'
import {fakeHttp} from '@/platform/http/fake'
import {IntlPhoneInput, type IntlPhoneInputProps} from './IntlPhoneInput'
import {checkPhoneType, nationalNumber} from './phoneNumbers'
import {renderWithProviders} from '../../Component/testing'
import {TextInputControl} from '../../Component/fields/TextInputControl'

test.each([
  ['+852', '91234567', 'MOBILE'],
  ['+852', '2123 4567', 'LANDLINE'],
  ['+852', '21 23 4567', undefined],
  ['+852', '9123456', undefined],
  ['+886', '0912345678', 'MOBILE'],
  ['+886', '0212345678', 'LANDLINE'],
  ['+65', '81234567', 'MOBILE'],
  ['+65', '21234567', undefined],
  ['+44', '91234567', undefined],
  [undefined, '91234567', undefined],
])('the number %s %s has the type %s', (countryCode, phone, type) => {
  expect(checkPhoneType({countryCode, phone})).toBe(type)
})

test.each([
  ['9123 4567', '91234567'],
  [' 9123-4567 ', '91234567'],
  ['+852 91234567', '91234567'],
  ['(852) 9123.4567', '91234567'],
  ['00852 9123 4567', '91234567'],
  ['＋８５２　９１２３－４５６７', '91234567'],
  ['\u202a+852 9123 4567\u202c', '91234567'],
  ['8529 1234', '85291234'],
  ['+886 912 345 678', '+886912345678'],
  ['886 912 345 678', '912345678', '+886'],
  ['0912-345-678', '0912345678', '+886'],
])('a number typed as "%s" is read as %s', (typed, number, countryCode = '+852') => {
  expect(nationalNumber(typed, countryCode)).toBe(number)
})

const drawForm = (props?: IntlPhoneInputProps) =>
  renderWithProviders(
    <Form initialValues={{countryCode: '+852'}} onSubmit={() => {}}>
      {() => (
        <>
          <IntlPhoneInput {...props} />
          <Field<string> name="other">
            {field => <TextInputControl {...field} inputProps={{'aria-label': '姓名'}} />}
          </Field>
        </>
      )}
    </Form>,
  )
const type = async (label: '電話號碼' | '姓名', text: string) => {
  fireEvent.changeText(screen.getByLabelText(label), text)
  fireEvent(screen.getByLabelText(label), 'blur')
  await act(async () => {})
}
const checkedNumbers = () => fakeHttp.requests.map(({body}) => (JSON.parse(String(body)) as {phone: string}).phone)

beforeEach(() => {
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true, data: {exists: true}}})
})

test('the same number is looked up only once, even if other fields change', async () => {
  drawForm({checkPhoneRegistered: true})
  await type('電話號碼', '912')
  expect(screen.getByText('請輸入有效的電話號碼')).toBeTruthy()
  await type('電話號碼', '91234567')
  expect(screen.getByText('電話號碼已被註冊')).toBeTruthy()
  await type('姓名', 'a')
  await type('姓名', 'ab')
  await type('電話號碼', '9123 4567')
  expect(screen.getByText('電話號碼已被註冊')).toBeTruthy()
  expect(checkedNumbers()).toEqual(['91234567'])
})

test('a late reply for an earlier number is ignored, and a number without a reply is accepted', async () => {
  let answerFirst = () => {}
  fakeHttp.reply = ({body}) =>
    String(body).includes('91234567')
      ? new Promise(resolve => (answerFirst = () => resolve({json: {success: true, data: {exists: true}}})))
      : null
  drawForm({checkPhoneRegistered: true})
  await type('電話號碼', '91234567')
  await type('電話號碼', '61234567')
  await act(async () => answerFirst())
  expect(checkedNumbers()).toEqual(['91234567', '61234567'])
  expect(screen.queryByRole('alert')).toBeNull()
})
