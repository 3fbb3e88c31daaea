import {FormattedMessage} from 'react-intl'
import type {RadioOption} from './RadioControl'

export interface DeletionParams {
  /** "S" for a pro, "C" for a customer. Each gets different reasons to choose from, and a different warning. */
  userType: 'S' | 'C'
}

/** The back end gets the chosen `value`, or for "other" what the pro typed. */
const proReasons: readonly RadioOption[] = [
  {
    value: 'vako is not what i expected',
    label: <FormattedMessage id="deleteAccountReasonScreen.proOptionOne" defaultMessage="Vako 不是我所期望的" />,
  },
  {
    value: 'had bad experience with customer',
    label: (
      <FormattedMessage id="deleteAccountReasonScreen.proOptionTwo" defaultMessage="我有一個涉及消費者的不愉快經歷" />
    ),
  },
  {
    value: 'not enough service match',
    label: (
      <FormattedMessage id="deleteAccountReasonScreen.proOptionThree" defaultMessage="我沒有得到足夠的服務做配對" />
    ),
  },
  {
    value: 'leaving town',
    label: <FormattedMessage id="deleteAccountReasonScreen.proOptionFour" defaultMessage="會離開當前的服務位置" />,
  },
  {
    value: 'other',
    type: 'textInput',
    label: <FormattedMessage id="deleteAccountReasonScreen.proOptionFive" defaultMessage="其他" />,
  },
]

const customerReasons: readonly RadioOption[] = [
  {
    value: 'service level is bad',
    label: <FormattedMessage id="deleteAccountReasonScreen.consumerOptionOne" defaultMessage="服務達不到我的標準" />,
  },
  {
    value: 'cannot find service i want',
    label: <FormattedMessage id="deleteAccountReasonScreen.consumerOptionTwo" defaultMessage="找不到我想要的服務" />,
  },
  {
    value: 'had bad experience with pro',
    label: (
      <FormattedMessage id="deleteAccountReasonScreen.consumerOptionThree" defaultMessage="我與專家有不愉快的經歷" />
    ),
  },
  {
    value: 'leaving town',
    label: <FormattedMessage id="deleteAccountReasonScreen.consumerOptionFour" defaultMessage="會離開當前居住的地區" />,
  },
  {
    value: 'other',
    type: 'textInput',
    label: <FormattedMessage id="deleteAccountReasonScreen.consumerOptionFive" defaultMessage="其他" />,
  },
]

const proWarning = (
  <FormattedMessage
    id="deleteAccountReasonScreen.proWarningMessage"
    defaultMessage="注意：移除帳戶將會移除所有服務需求﹐報廢所有當前未用金幣﹐以及放棄已開啟的月費計劃並不會獲得補償｡"
  />
)
const customerWarning = (
  <FormattedMessage
    id="deleteAccountReasonScreen.consumerWarningMessage"
    defaultMessage="注意：移除帳戶將會移除所有服務需求和未兌換的折扣券｡"
  />
)

export const deletionTextsOf = ({userType}: DeletionParams) =>
  userType === 'S' ? {reasons: proReasons, warning: proWarning} : {reasons: customerReasons, warning: customerWarning}
