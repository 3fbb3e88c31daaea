import {getIn} from 'final-form'
import {useEffect, useLayoutEffect} from 'react'
import {useField, useForm} from 'react-final-form'
import type {UseFieldConfig} from 'react-final-form'
import type {Validator} from './validators'

const shownState = {value: true, touched: true, error: true, submitError: true}
const valueOnly = {value: true}
const nothing = {}
// Also a check that always passes. Every reader of a field has one: the form forgets an error only while a check is left
// to run, or where the reader that leaves last had one.
const noAction = () => undefined

interface FormFieldConfig extends Omit<UseFieldConfig, 'subscription' | 'validate'> {
  validate?: Validator
}

/** `useField` for a form that has been going on for a while. */
function useCurrentField<Value>(name: string, config: UseFieldConfig) {
  const form = useForm()
  // A field that comes later would be given what the form began with, over what it holds by now. One that the
  // form knows keeps its value, so it is made known before the library's own effect.
  useLayoutEffect(() => form.registerField(name, noAction, nothing, {silent: true}), [form, name])
  const {input, meta} = useField<Value>(name, {...config, validate: config.validate ?? noAction})
  if (form.getFieldState(name)) return {input, meta}
  const value = (getIn(form.getState().values, name) ?? '') as Value
  return {input: {...input, value}, meta}
}

/** A field of the form around. It redraws for its own value and error alone, however much is typed elsewhere. */
export const useFormField = <Value = string>(name: string, {validate, ...config}: FormFieldConfig = {}) =>
  useCurrentField<Value>(name, {...config, validate: validate as UseFieldConfig['validate'], subscription: shownState})

/** What another field holds now; the empty text for nothing. */
export const useFormValue = <Value = string>(name: string): Value | '' =>
  useCurrentField<Value>(name, {subscription: valueOnly}).input.value

/** Keeps the state of fields that come and go; they would otherwise start anew each time. */
export function KeptFields({names}: {names: readonly string[]}) {
  const form = useForm()
  useEffect(() => {
    const releases = names.map(name => form.registerField(name, noAction, nothing, {getValidator: () => noAction}))
    return () => releases.forEach(release => release())
  }, [form, names])
  return null
}
