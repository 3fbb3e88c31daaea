import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {BaseButton} from '@/Component/buttons/BaseButton'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import {chatComponentMessages} from '../texts'

interface DeleteMessageConfirmProps {
  visible: boolean
  onConfirm: () => void
  onCancel: () => void
}

export const DeleteMessageConfirm = ({visible, onConfirm, onCancel}: DeleteMessageConfirmProps) => (
  <SheetBottom
    visible={visible}
    label={<FormattedMessage {...chatComponentMessages.deleteHeader} />}
    onClosedPress={onCancel}
    onBackdropPress={onCancel}
  >
    <View style={styles.choices}>
      <BaseButton label={<FormattedMessage {...chatComponentMessages.deleteConfirm} />} onPress={onConfirm} />
      <BaseButton label={<FormattedMessage {...chatComponentMessages.deleteCancel} />} onPress={onCancel} />
    </View>
  </SheetBottom>
)

const styles = StyleSheet.create({
  choices: {rowGap: 8, marginTop: 24, paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
