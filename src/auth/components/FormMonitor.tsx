import {useFormState} from 'react-final-form'
import {useChange} from '../useChange'

/** Renders nothing, and reports any change to the values of the form around it. */
export function FormMonitor({onValuesChanged}: {onValuesChanged: () => void}) {
  const {values} = useFormState({subscription: {values: true}})
  useChange(values, onValuesChanged)
  return null
}
