import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {delayAction} from '@/Component/hooks'

/** Time for the confirmation dialog to close before the template is deleted. */
const DIALOG_CLOSE_MS = 400

export function DeleteButton({onDelete}: {onDelete: () => void}) {
  const [isConfirming, setIsConfirming] = useState(false)
  const confirm = () => {
    setIsConfirming(false)
    delayAction(onDelete, DIALOG_CLOSE_MS)
  }
  return (
    <>
      <Button
        variant="outlined"
        size="small"
        containerStyle={styles.button}
        label={<FormattedMessage id="quoteTemplate.delete" defaultMessage="刪除" />}
        onPress={() => setIsConfirming(true)}
      />
      <ConfirmBoxModal
        isVisible={isConfirming}
        message={<FormattedMessage id="quoteTemplate.deleteConfirmMsg" defaultMessage="是否確認要刪除這個報價模本？" />}
        showCancelButton
        onCancelPress={() => setIsConfirming(false)}
        confirmText={<FormattedMessage id="quoteTemplate.confirm" defaultMessage="確定" />}
        onConfirmPress={confirm}
      />
    </>
  )
}

const styles = StyleSheet.create({button: {alignSelf: 'flex-start'}})
