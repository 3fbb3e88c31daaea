import {FormattedMessage} from 'react-intl'
import type {ErrorRecord, ShownError} from '@/core'
import type {PhoneEmailCheckResult} from './requests'
import type {SocialLoginType} from './updateProfileParams'

const boundFlags = {
  appleLogin: 'appleOpenIdBind',
  googleLogin: 'googleOpenIdBind',
  fbLogin: 'facebookOpenIdBind',
  lineLogin: 'lineOpenIdBind',
} as const

/** Whether the account with this phone number and e-mail is already bound to another identity of the same provider. */
export const isBoundAlready = (type: SocialLoginType | undefined, result: PhoneEmailCheckResult | undefined) =>
  type !== undefined && result?.[boundFlags[type]] === true

const errorHead = (
  <FormattedMessage defaultMessage="請重新填寫補充資料" id="updateProfileScreenV2.thirdPartyBindedAlreadyHeader" />
)

/** By the back end's error code. Without `errorHead`, the dialog has its default heading. */
const refusals: Record<string, ShownError> = {
  '00171': {
    errorHead,
    errorMessage: (
      <FormattedMessage
        defaultMessage="系統檢測到電話和電郵兩者都屬於獨立的用戶持有，請重新填寫補充資料或以現有帳戶進行登入"
        id="updateProfileScreenV2.thirdPartyBindedNotMatch"
      />
    ),
  },
  '00177': {
    errorMessage: (
      <FormattedMessage
        defaultMessage="系統檢測到電郵為現有帳戶，請重新填寫補充資料或以現有帳戶進行登入"
        id="updateProfileScreenV2.thirdPartyBindedAlreadyContentEmail"
      />
    ),
  },
  '00178': {
    errorHead,
    errorMessage: (
      <FormattedMessage
        defaultMessage="系統檢測到電話為現有帳戶，請重新填寫補充資料或以現有帳戶進行登入"
        id="updateProfileScreenV2.thirdPartyBindedAlreadyContentPhone"
      />
    ),
  },
}

const boundAlready: ShownError = {
  alignCenter: true,
  errorHead,
  errorMessage: (
    <FormattedMessage
      defaultMessage="系統檢測到電話、電郵已與另一個第三方帳號連結，請重新填寫補充資料或以現有帳戶進行登入"
      id="updateProfileScreenV2.thirdPartyBindedAlreadyContent"
    />
  ),
}

/** Why an identity can't be bound to the account. Without `failure`: the account is bound to another one already. */
export const bindingFailure = (failure?: ErrorRecord): ShownError =>
  failure ? (refusals[failure.errorCode ?? ''] ?? {errorMessage: failure.errorMessage}) : boundAlready
