import {getIn} from 'final-form'
import {useEffect} from 'react'
import {useField, useForm} from 'react-final-form'
import type {UseFieldConfig} from 'react-final-form'
import type {Validator} from './validators'

const shownState = {value: true, touched: true, error: true, submitError: true}
const valueOnly = {value: true}
const nothing = {}
// Also a check that always passes: a form whose last check has gone would keep its last errors.
const noAction = () => undefined

interface FormFieldConfig extends Omit<UseFieldConfig, 'subscription' | 'validate'> {
  validate?: Validator
}

/** A field of the form around. It redraws for its own value and error alone, however much is typed elsewhere. */
export const useFormField = <Value = string>(name: string, {validate, ...config}: FormFieldConfig = {}) =>
  useField<Value>(name, {...config, validate: validate as UseFieldConfig['validate'], subscription: shownState})

/** What another field holds now; the empty text for nothing. */
export function useFormValue<Value = string>(name: string): Value | '' {
  const form = useForm()
  const {value} = useField<Value>(name, {subscription: valueOnly}).input
  if (form.getFieldState(name)) return value
  // At its first drawing a field would tell what the form began with, not what it holds by now.
  return (getIn(form.getState().values, name) as Value | undefined) ?? ''
}

/** Keeps the state of fields that come and go; they would otherwise start anew each time. */
export function KeptFields({names}: {names: readonly string[]}) {
  const form = useForm()
  useEffect(() => {
    const releases = names.map(name => form.registerField(name, noAction, nothing, {getValidator: () => noAction}))
    return () => releases.forEach(release => release())
  }, [form, names])
  return null
}
