import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, typography} from '@/Component/tokens'
import {Footer} from '../form'

interface LeaveSheetProps {
  visible: boolean
  onStay: () => void
  onLeave: () => void
  onSave: () => void
  onCloseAnimationEnd: () => void
}

/** Leaving for good, leaving a draft, or not leaving after all. */
export function LeaveSheet({visible, onStay, onLeave, onSave, onCloseAnimationEnd}: LeaveSheetProps) {
  return (
    <SheetBottom visible={visible} onClosedPress={onStay} onBackdropPress={onStay} onCloseAnimationEnd={onCloseAnimationEnd}
      label={saveDraft}>
      <Text style={styles.text}>
        <FormattedMessage id="profile.unSavedConfirmModal.notSaveConfirmMessage" defaultMessage="你所作的更改尚未儲存，確定要離開嗎？" />
      </Text>
      <Footer
        leftButton={(
          <Button variant="outlined" color="grey" onPress={onLeave}
            label={<FormattedMessage id="profile.unSavedConfirmModal.leave" defaultMessage="離開" />} />
        )}
        rightButton={<Button color="appColor" onPress={onSave} label={saveDraft} />}
      />
    </SheetBottom>
  )
}

const saveDraft = <FormattedMessage id="createProfile.inputPageFooter.saveDraft" defaultMessage="儲存草稿" />

const styles = StyleSheet.create({
  text: {...typography.BodyLight, color: colorTokens.grey, paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8},
})
