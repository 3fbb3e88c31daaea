import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, typography} from '@/Component/tokens'
import {Footer} from './Footer'

interface SaveDraftConfirmModalProps {
  visible: boolean
  onCancel: () => void
  onConfirm: () => void
}

export function SaveDraftConfirmModal({visible, onCancel, onConfirm}: SaveDraftConfirmModalProps) {
  return (
    <SheetBottom
      visible={visible}
      onClosedPress={onCancel}
      onBackdropPress={onCancel}
      label={<FormattedMessage id="createProfile.saveDraftConfirmHeader" defaultMessage="儲存草稿" />}
    >
      <Text style={styles.text}>
        <FormattedMessage
          id="createProfile.saveDraftConfirmContent"
          defaultMessage="確定儲存草稿？您可先儲存為草稿並建立檔案，稍後再回來編輯"
        />
      </Text>
      <Footer
        leftButton={
          <Button
            variant="outlined"
            color="grey"
            onPress={onCancel}
            label={<FormattedMessage id="createProfile.cancel" defaultMessage="取消" />}
          />
        }
        rightButton={
          <Button
            color="appColor"
            onPress={onConfirm}
            label={<FormattedMessage id="createProfile.confirm" defaultMessage="確定" />}
          />
        }
      />
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  text: {...typography.BodyLight, color: colorTokens.grey, paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8},
})
