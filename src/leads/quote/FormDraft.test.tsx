import {act, render} from '@testing-library/react-native'
import type {FormApi} from 'final-form'
import {Form} from 'react-final-form'
import {sessionOwner} from '@/core/session/owner'
import {FormDraft} from './FormDraft'

const saved: Record<string, unknown> = {subject: '補習', description: '舊的介紹'}

test('a field that the pro has cleared stays empty when the draft is restored', async () => {
  jest.useFakeTimers()
  sessionOwner.set('P1')
  let form: FormApi | undefined
  const open = async () => {
    const {unmount} = render(
      <Form initialValues={saved} onSubmit={() => undefined}>
        {props => {
          form = props.form
          return <FormDraft id="price-1" />
        }}
      </Form>,
    )
    await act(() => jest.advanceTimersByTimeAsync(1000))
    return unmount
  }
  const end = await open()
  act(() => form?.change('description', undefined))
  await act(() => jest.advanceTimersByTimeAsync(1000))
  end()
  await open()
  expect(form?.getState().values).toEqual({subject: '補習'})
  jest.useRealTimers()
})
