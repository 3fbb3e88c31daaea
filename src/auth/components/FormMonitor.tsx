import {useFormState} from 'react-final-form'
import {useChange} from '../useChange'

/** Draws nothing. Tells when something was typed or chosen in its form. */
export function FormMonitor({onValuesChanged}: {onValuesChanged: () => void}) {
  const {values} = useFormState({subscription: {values: true}})
  useChange(values, onValuesChanged)
  return null
}
