import {getIn} from 'final-form'
import {useEffect, useLayoutEffect} from 'react'
import {useField, useForm} from 'react-final-form'
import type {UseFieldConfig} from 'react-final-form'
import type {Validator} from './validators'

const shownState = {value: true, touched: true, error: true, submitError: true}
const valueOnly = {value: true}
const nothing = {}
// Also serves as a validator that always passes. Each field needs one: the form library clears an error only while some
// validator is registered for its field, or if the last component to leave the field had one.
const noAction = () => undefined

interface FormFieldConfig extends Omit<UseFieldConfig, 'subscription' | 'validate'> {
  validate?: Validator
}

/** `useField` for fields that may mount after the form has changed. */
function useCurrentField<Value>(name: string, config: UseFieldConfig) {
  const form = useForm()
  // The library resets a newly registered field to its initial value, but one that it knows keeps its current value. So
  // this one is registered before the library does it.
  useLayoutEffect(() => form.registerField(name, noAction, nothing, {silent: true}), [form, name])
  const {input, meta} = useField<Value>(name, {...config, validate: config.validate ?? noAction})
  if (form.getFieldState(name)) return {input, meta}
  const value = (getIn(form.getState().values, name) ?? '') as Value
  return {input: {...input, value}, meta}
}

/** A field of the surrounding form. It re-renders only for its own value and error, not for changes elsewhere. */
export const useFormField = <Value = string>(name: string, {validate, ...config}: FormFieldConfig = {}) =>
  useCurrentField<Value>(name, {...config, validate: validate as UseFieldConfig['validate'], subscription: shownState})

/** The current value of another field, or an empty string. */
export const useFormValue = <Value = string>(name: string): Value | '' =>
  useCurrentField<Value>(name, {subscription: valueOnly}).input.value

/** Keeps fields registered, so that they do not lose their state when they unmount and mount again. */
export function KeptFields({names}: {names: readonly string[]}) {
  const form = useForm()
  useEffect(() => {
    const releases = names.map(name => form.registerField(name, noAction, nothing, {getValidator: () => noAction}))
    return () => releases.forEach(release => release())
  }, [form, names])
  return null
}
