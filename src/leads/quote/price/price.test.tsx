import {act, fireEvent, screen} from '@testing-library/react-native'
import type {ComponentType} from 'react'
import {Form, useForm} from 'react-final-form'
import type {FormApi} from 'final-form'
import {renderWithProviders} from '@/Component/testing'
import {amountOf} from './amount'
import {menuPositionOf} from './picker/menuPosition'
import {PriceSection as PickerSection} from './picker/PriceSection'
import {PriceSection} from './PriceSection'

test.each([
  ['1200', 1200],
  ['12.5', 12.5],
  ['12.', 12],
  ['.5', 0.5],
  ['0', 0],
  ['1,200', undefined],
  ['1.2.3', undefined],
  ['-5', undefined],
  ['1e3', undefined],
  ['abc', undefined],
  ['', undefined],
  [undefined, undefined],
])('the typed price "%s" is read as %p', (typed, amount) => {
  expect(amountOf(typed)).toBe(amount)
})

interface SectionProps {
  allowOptions?: ('FIXED' | 'RANGE' | 'NMI')[]
}

/** Renders the price fields in a form, and gives access to that form. */
function openForm(Section: ComponentType<SectionProps>, start: object = {}, props: SectionProps = {}) {
  let form: FormApi<Record<string, unknown>> | undefined
  const FormAccess = () => {
    form = useForm()
    return null
  }
  renderWithProviders(
    <Form initialValues={start} onSubmit={() => undefined}>
      {() => (
        <>
          <Section {...props} />
          <FormAccess />
        </>
      )}
    </Form>,
  )
  return {
    set: (values: Record<string, unknown>) =>
      act(() => form?.batch(() => Object.entries(values).forEach(([name, value]) => form?.change(name, value)))),
    values: () => form?.getState().values,
    isValid: () => form?.getState().valid,
  }
}

const amounts = () => screen.queryAllByLabelText(/^報價( 至)?$/).filter(({props}) => props.keyboardType === 'numeric')

describe.each([
  ['current', PriceSection],
  ['older', PickerSection],
] as [string, ComponentType<SectionProps>][])('the price fields in the %s design', (_name, Section) => {
  test('start with the first price type, and only those of the chosen type are required', () => {
    const {set, values, isValid} = openForm(Section)
    expect(values()).toEqual({priceType: 'FIXED', priceUnit: 'CLASS'})
    expect(isValid()).toBe(false)
    set({price: '300'})
    expect(isValid()).toBe(true)

    set({priceType: 'RANGE'})
    expect(values()).toEqual({priceType: 'RANGE', priceUnit: 'CLASS'})
    expect(amounts()).toHaveLength(2)
    set({minPrice: '100', maxPrice: '100'})
    expect(isValid()).toBe(false)
    set({maxPrice: '150'})
    expect(isValid()).toBe(true)
    set({minPrice: '200'})
    expect(values()).toMatchObject({minPrice: '200'})
    expect(values()).not.toHaveProperty('maxPrice')

    set({priceType: 'NMI', priceUnit: 'WEEK'})
    expect(values()).toEqual({priceType: 'NMI', priceUnit: 'WEEK'})
    expect(amounts()).toHaveLength(0)
    expect(isValid()).toBe(true)
  })

  test('require a name for a custom unit, and clear it when another unit is chosen', () => {
    const {set, values, isValid} = openForm(Section, {price: '5', priceUnit: 'OTHER'})
    expect(isValid()).toBe(false)
    set({priceInfo: '每部'})
    expect(isValid()).toBe(true)
    set({priceUnit: 'DAY'})
    expect(values()).toEqual({price: '5', priceType: 'FIXED', priceUnit: 'DAY'})
  })

  test('keep a changed unit while the price type is switched back and forth', () => {
    const {set, values} = openForm(Section, {priceType: 'FIXED', price: '5', priceUnit: 'DAY'})
    set({priceUnit: 'WEEK'})
    set({priceType: 'NMI'})
    set({priceType: 'FIXED'})
    expect(values()).toEqual({priceType: 'FIXED', priceUnit: 'WEEK'})
  })

  test('offer only the allowed price types, always in the same order', () => {
    const {values} = openForm(Section, {}, {allowOptions: ['NMI', 'RANGE']})
    expect(values()).toMatchObject({priceType: 'RANGE'})
    expect(openForm(Section, {}, {allowOptions: []}).values()).toEqual({})
  })
})

test('an invalid price shows its error when the field loses focus', () => {
  openForm(PriceSection)
  const price = screen.getByLabelText('報價')
  fireEvent(price, 'focus')
  fireEvent.changeText(price, '1,200')
  expect(screen.queryByText('請輸入正確金額')).toBeNull()
  fireEvent(price, 'blur')
  expect(screen.getByText('請輸入正確金額')).toBeOnTheScreen()
})

test.each([
  ['below its field', {top: 100, height: 100}, 3, true, {top: 188, listHeight: 120}],
  ['below a field that has no space for a hint', {top: 100, height: 100}, 3, false, {top: 208, listHeight: 120}],
  [
    'above its field in the lower half of the window, with a limited height',
    {top: 400, height: 100},
    7,
    true,
    {top: 188, listHeight: 188},
  ],
])('a menu opens %s', (_where, field, count, hasHint, position) => {
  expect(menuPositionOf(field, count, 800, hasHint)).toEqual(position)
})
