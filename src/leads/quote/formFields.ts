import {useField} from 'react-final-form'
import type {UseFieldConfig} from 'react-final-form'
import type {RefObject} from 'react'
import type {TextInput} from 'react-native'
import type {Validator} from '@/Component/validators'

/** Brings an input in use into view; `offset` is the room that it wants below. */
export type ScrollToInput = (input: RefObject<TextInput | null>, offset?: number) => void

const shownState = {value: true, touched: true, error: true, submitError: true}
const valueOnly = {value: true}
const nothing = {}

interface FormFieldConfig extends Omit<UseFieldConfig, 'subscription' | 'validate'> {
  validate?: Validator
}

/** A field of the form around. It redraws for its own value and error alone, however much is typed elsewhere. */
export const useFormField = <Value = string>(name: string, {validate, ...config}: FormFieldConfig = {}) =>
  useField<Value>(name, {...config, validate: validate as UseFieldConfig['validate'], subscription: shownState})

/** What another field holds now; the empty text for nothing. */
export const useFormValue = <Value = string>(name: string): Value | '' =>
  useField<Value>(name, {subscription: valueOnly}).input.value

/** A field that is hidden for a while and then shown again would otherwise fall back to its starting value. */
export const useKeptField = (name: string): void => void useField(name, {subscription: nothing})
