import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'

interface MonthlyPassModalProps {
  visible: boolean
  onPress: () => void
  /** Continues with the quote. */
  onCancel: () => void
}

/** Offers the monthly pass, with which quotes cost no credits. */
export function MonthlyPassModal({visible, onPress, onCancel}: MonthlyPassModalProps) {
  return (
    <ConfirmBoxModal
      isVisible={visible}
      isLongContent
      centerTitle
      hideButtons
      title={<FormattedMessage id="monthlyPass.getMonthlyPassModal.header" defaultMessage="全月通行證" />}
      message={
        <FormattedMessage id="monthlyPass.getMonthlyPassModal.body" defaultMessage="購買全月通行證，享受 0 金幣報價" />
      }
      onRequestClose={onCancel}
    >
      <View style={styles.buttons}>
        <Button
          color="appColor"
          label={<FormattedMessage id="monthlyPass.getMonthlyPassModal.getPassLabel" defaultMessage="立即購買" />}
          onPress={onPress}
        />
        <Button
          color="appColor"
          variant="outlined"
          label={<FormattedMessage id="monthlyPass.getMonthlyPassModal.continueToBidLabel" defaultMessage="繼續報價" />}
          onPress={onCancel}
        />
      </View>
    </ConfirmBoxModal>
  )
}

const styles = StyleSheet.create({buttons: {rowGap: 8, marginTop: 24, marginBottom: 24}})
