import {FormattedMessage} from 'react-intl'
import {memoizeRequest} from '@/Component/fields/memoizeRequest'
import {required, validEmail} from '@/Component/fields/validators'
import type {ErrorRecord} from '@/core'
import {loginMessages} from './texts'
import {checkEmailExist} from './requests'

const takenError = <FormattedMessage {...loginMessages.emailHasRegistered} />
const errorIf = (isTaken: boolean) => (isTaken ? takenError : undefined)

/** Creates the validator of one e-mail field: the address must be well-formed, and not belong to an account yet. */
export function validateEmail() {
  const checkTaken = memoizeRequest((email: string) => checkEmailExist({email}).then(({data}) => data?.exists === true))
  return (email: string | undefined) => {
    const error = required(email) ?? validEmail(email)
    if (error || !email) return error
    const isTaken = checkTaken(email)
    return isTaken instanceof Promise
      ? isTaken.then(errorIf, (failure: ErrorRecord) => failure.errorMessage)
      : errorIf(isTaken)
  }
}
