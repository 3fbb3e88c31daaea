import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions, typography} from '@/Component/tokens'

interface DeleteMediaSheetProps {
  visible: boolean
  onClose: () => void
  onDelete: () => void
}

export const DeleteMediaSheet = ({visible, onClose, onDelete}: DeleteMediaSheetProps) => (
  <SheetBottom
    visible={visible}
    onClosedPress={onClose}
    onBackdropPress={onClose}
    label={<FormattedMessage id="editProfile.profileEditMedia.deleteConfirmHeader" defaultMessage="確定刪除" />}
  >
    <View style={styles.body}>
      <Text style={typography.BodyRegular}>
        <FormattedMessage
          id="editProfile.profileEditMedia.deleteConfirmMsg"
          defaultMessage="是否確定刪除此媒體檔案？"
        />
      </Text>
      <Button
        color="appColor"
        onPress={onDelete}
        label={<FormattedMessage id="editProfile.profileEditMedia.delete" defaultMessage="刪除" />}
      />
    </View>
  </SheetBottom>
)

const styles = StyleSheet.create({
  body: {paddingTop: 24, paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16, rowGap: 24},
})
