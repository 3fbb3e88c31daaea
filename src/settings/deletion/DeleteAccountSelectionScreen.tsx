import {FormattedMessage} from 'react-intl'
import {USER_TYPE} from '@/buildSettings'
import {logout, navReset, useAppDispatch, usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {QuestionPage} from './QuestionPage'
import type {RadioAnswer} from './RadioControl'

const options = [
  {
    value: 'notification',
    label: <FormattedMessage id="deleteAccountSelectionScreen.optionTwo" defaultMessage="關閉通知設定" />,
  },
  {
    value: 'logout',
    label: <FormattedMessage id="deleteAccountSelectionScreen.optionThree" defaultMessage="只需登出" />,
  },
  {
    value: 'delete',
    label: <FormattedMessage id="deleteAccountSelectionScreen.optionFour" defaultMessage="繼續移除我的賬戶" />,
  },
]

/** Suggests alternatives to deleting the account. */
export function DeleteAccountSelectionScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  usePageView('Delete Account Selection', 'Generic')

  const submit = ({value}: RadioAnswer) => {
    if (value === 'notification') {
      // Replaces all screens above the home tabs, so that "back" leads to the account tab and not here.
      navReset({index: 1, routes: [{name: 'NotificationSettings'}], withState: true})
    } else if (value === 'logout') {
      dispatch(logout(USER_TYPE))
    } else {
      navigation.navigate('DeleteAccountReason')
    }
  }
  return (
    <QuestionPage
      nextLabel={<FormattedMessage id="deleteAccountSelectionScreen.next" defaultMessage="下一步" />}
      onAnswer={submit}
      onBack={navigation.goBack}
      options={options}
      testID="delete_account_answer"
      title={
        <FormattedMessage
          id="deleteAccountSelectionScreen.title"
          defaultMessage="確定要刪除你的帳戶嗎？可能有其他選項更適合："
        />
      }
    />
  )
}
