import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {delayAction} from '@/Component/hooks'

/** The question has left the screen before the template does. */
const AFTER_QUESTION_MS = 400

export function DeleteButton({onDelete}: {onDelete: () => void}) {
  const [isAsked, setIsAsked] = useState(false)
  const confirm = () => {
    setIsAsked(false)
    delayAction(onDelete, AFTER_QUESTION_MS)
  }
  return (
    <>
      <Button
        variant="outlined"
        size="small"
        containerStyle={styles.button}
        label={<FormattedMessage id="quoteTemplate.delete" defaultMessage="刪除" />}
        onPress={() => setIsAsked(true)}
      />
      <ConfirmBoxModal
        isVisible={isAsked}
        message={<FormattedMessage id="quoteTemplate.deleteConfirmMsg" defaultMessage="是否確認要刪除這個報價模本？" />}
        showCancelButton
        onCancelPress={() => setIsAsked(false)}
        confirmText={<FormattedMessage id="quoteTemplate.confirm" defaultMessage="確定" />}
        onConfirmPress={confirm}
      />
    </>
  )
}

const styles = StyleSheet.create({button: {alignSelf: 'flex-start'}})
