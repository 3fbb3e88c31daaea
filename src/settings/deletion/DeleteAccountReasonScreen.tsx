import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {typography} from '@/Component/tokens'
import {usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {QuestionPage} from './QuestionPage'
import type {RadioAnswer} from './RadioControl'
import {deletionTextsOf} from './reasons'
import type {DeletionParams} from './reasons'
import {useDeleteAccount} from './useDeleteAccount'

/** Asks why the person leaves, warns of what is lost, and deletes the account. */
export function DeleteAccountReasonScreen({navigation, route}: ScreenProps<DeletionParams>) {
  const {reasons, warning} = deletionTextsOf(route.params)
  const [answer, setAnswer] = useState<RadioAnswer>()
  const deleteAccount = useDeleteAccount()
  usePageView('Delete Account Reason', 'Generic')

  const confirm = () => {
    deleteAccount(answer?.value === 'other' ? answer.other : answer?.value)
    setAnswer(undefined)
  }
  return (
    <>
      <QuestionPage
        nextLabel={<FormattedMessage id="deleteAccountReasonScreen.next" defaultMessage="下一步" />}
        onAnswer={setAnswer}
        onBack={navigation.goBack}
        options={reasons}
        testID="delete_reason"
        title={
          <FormattedMessage
            id="deleteAccountReasonScreen.title"
            defaultMessage="我們對於你的離開很抱歉。能和我們分享一下離開的原因嗎？"
          />
        }
      />
      <ConfirmBoxModal
        confirmText={<FormattedMessage id="deleteAccountReasonScreen.confirmBtn" defaultMessage="確認" />}
        isVisible={answer !== undefined}
        onCancelPress={() => setAnswer(undefined)}
        onConfirmPress={confirm}
        showCancelButton
        title={<FormattedMessage id="deleteAccountReasonScreen.warningTitle" defaultMessage="注意" />}
      >
        <Text style={typography.BodyLight}>{warning}</Text>
        <Text style={styles.question}>
          <FormattedMessage
            id="deleteAccountReasonScreen.confirmDeleteWarning"
            defaultMessage="確定要繼續移除帳戶嗎?"
          />
        </Text>
      </ConfirmBoxModal>
    </>
  )
}

const styles = StyleSheet.create({question: {...typography.BodyLight, marginTop: 24}})
