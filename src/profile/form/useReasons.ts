import {useEffect} from 'react'
import {useForm} from 'react-final-form'
import {isEmpty} from '../formValues'
import type {ProfileFormValues} from '../formValues'

/**
 * A grey button has its reason in sight: a field that was passed over says so, as the last one does that is missing.
 * Without this a field keeps quiet until somebody has been in it, and boxes that open a sheet keep quiet for ever.
 * @param order The fields down the page, one and the same list each time.
 */
export function useReasons(order: readonly (keyof ProfileFormValues)[] = NONE): void {
  const form = useForm<ProfileFormValues>()
  useEffect(() => {
    for (const name of form.getRegisteredFields()) {
      const {error, value} = form.getFieldState(name as keyof ProfileFormValues) ?? {}
      // A draft keeps what is wrong, too.
      if (error && !isEmpty(value)) form.blur(name as keyof ProfileFormValues)
    }
    return form.subscribe(
      ({values, errors = {}, touched = {}}) => {
        const missing = order.filter(name => errors[name])
        const last = order.findLastIndex(name => !isEmpty(values[name]))
        for (const name of missing) {
          const isPassedOver = isEmpty(values[name]) && (order.indexOf(name) < last || missing.length === 1)
          if (isPassedOver && !touched[name]) form.blur(name)
        }
      },
      {values: true, errors: true, touched: true},
    )
  }, [form, order])
}
const NONE: readonly [] = []
