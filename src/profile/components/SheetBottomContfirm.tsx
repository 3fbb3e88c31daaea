import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions, typography} from '@/Component/tokens'

interface SheetBottomContfirmProps {
  visible: boolean
  title: Displayable
  content: Displayable
  confirmLabel?: Displayable
  /** Called at once; the parent then hides the sheet. */
  onCancel: () => void
  /** Called once the sheet has closed, so that the next layer has the screen to itself. */
  onConfirm: () => void
}

export function SheetBottomContfirm({
  visible,
  title,
  content,
  confirmLabel,
  onCancel,
  onConfirm,
}: SheetBottomContfirmProps) {
  const [isConfirmed, setIsConfirmed] = useState(false)
  if (!visible && isConfirmed) setIsConfirmed(false)
  return (
    <SheetBottom
      visible={visible && !isConfirmed}
      label={title}
      onClosedPress={onCancel}
      onBackdropPress={onCancel}
      onCloseAnimationEnd={() => isConfirmed && onConfirm()}
    >
      <View style={styles.body}>
        <Text style={typography.BodyRegular}>{content}</Text>
        <View style={styles.buttons}>
          <Button
            size="medium"
            variant="outlined"
            color="grey"
            containerStyle={styles.button}
            onPress={onCancel}
            label={<FormattedMessage id="commonViewV2.sheetBottomContfirm.cancel" defaultMessage="取消" />}
          />
          <Button
            size="medium"
            color="appColor"
            containerStyle={styles.button}
            onPress={() => setIsConfirmed(true)}
            label={
              confirmLabel ?? <FormattedMessage id="commonViewV2.sheetBottomContfirm.confirm" defaultMessage="確定" />
            }
          />
        </View>
      </View>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  body: {paddingTop: 24, paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16, rowGap: 24},
  buttons: {flexDirection: 'row', columnGap: 16},
  button: {flex: 1},
})
