import {useForm} from 'react-final-form'

/** For the last field of a form: the keyboard's return key submits it, as the button does. */
export function useReturnKey() {
  const {submit} = useForm()
  return {returnKeyType: 'go', onSubmitEditing: () => void submit()} as const
}
