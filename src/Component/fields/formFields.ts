import {getIn} from 'final-form'
import {useEffect, useLayoutEffect} from 'react'
import {useField, useForm} from 'react-final-form'
import type {UseFieldConfig} from 'react-final-form'
import type {Validator} from './validators'

// Subscriptions: a component re-renders when one of these parts of its field's state changes.
const valueAndErrors = {value: true, touched: true, error: true, submitError: true}
const valueOnly = {value: true}
/** No re-renders. A `Form` gets this, since its fields subscribe by themselves to what they show. */
export const noSubscription = {}

const ignoreChanges = () => undefined
/**
 * Each component that uses a field has a validator, if only this one. Otherwise the error of a removed validator might
 * stay: the form library clears it only if the form still has a validator for any field, or if the last component that
 * used the field had one.
 */
const alwaysValid = () => undefined

interface FormFieldConfig extends Omit<UseFieldConfig, 'subscription' | 'validate'> {
  validate?: Validator
}

/** `useField` for fields that may mount after the form has changed. */
function useCurrentField<Value>(name: string, config: UseFieldConfig) {
  const form = useForm()
  // `useField` resets a field that is not registered yet to its initial value. To keep its current value, the field is
  // registered here first.
  useLayoutEffect(() => form.registerField(name, ignoreChanges, noSubscription, {silent: true}), [form, name])
  const {input, meta} = useField<Value>(name, {...config, validate: config.validate ?? alwaysValid})
  if (form.getFieldState(name)) return {input, meta}
  // At the first render, the field is not registered yet, and `useField` returns its initial value.
  const value = (getIn(form.getState().values, name) ?? '') as Value
  return {input: {...input, value}, meta}
}

/** A field of the surrounding form. It re-renders only for its own value and error, not for changes elsewhere. */
export const useFormField = <Value = string>(name: string, {validate, ...config}: FormFieldConfig = {}) =>
  useCurrentField<Value>(name, {
    ...config,
    validate: validate as UseFieldConfig['validate'],
    subscription: valueAndErrors,
  })

/** The current value of another field, or an empty string. */
export const useFormValue = <Value = string>(name: string): Value | '' =>
  useCurrentField<Value>(name, {subscription: valueOnly}).input.value

/** Keeps fields registered, so that they do not lose their state when they unmount and mount again. */
export function KeepFieldsRegistered({names}: {names: readonly string[]}) {
  const form = useForm()
  useEffect(() => {
    const unregisterAll = names.map(name =>
      form.registerField(name, ignoreChanges, noSubscription, {getValidator: () => alwaysValid}),
    )
    return () => unregisterAll.forEach(unregister => unregister())
  }, [form, names])
  return null
}
