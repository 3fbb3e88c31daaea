import {FormattedMessage} from 'react-intl'
import {askOncePerValue} from '@/Component/fields/askOncePerValue'
import {required, validEmail} from '@/Component/fields/validators'
import type {ErrorRecord} from '@/core'
import {loginMessages} from './texts'
import {checkEmailExist} from './requests'

const taken = <FormattedMessage {...loginMessages.emailHasRegistered} />
const textOf = (isTaken: boolean) => (isTaken ? taken : undefined)

/** Creates the validator of one e-mail field: the address must be well-formed, and not belong to an account yet. */
export function validateEmail() {
  const isTaken = askOncePerValue((email: string) => checkEmailExist({email}).then(({data}) => data?.exists === true))
  return (email: string | undefined) => {
    const error = required(email) ?? validEmail(email)
    if (error || !email) return error
    const answer = isTaken(email)
    return answer instanceof Promise
      ? answer.then(textOf, (failure: ErrorRecord) => failure.errorMessage)
      : textOf(answer)
  }
}
