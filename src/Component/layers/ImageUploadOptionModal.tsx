import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {BaseButton} from '../buttons/BaseButton'
import {LegacySheetBottom} from './LegacySheetBottom'
import {Ripple} from '../buttons/Ripple'
import {SheetBottom} from './SheetBottom'
import {colorsV1, dimensions, typographyV1} from '../tokens'

export type PhotoSource = 'camera' | 'library'

const options = [
  {kind: 'camera', label: <FormattedMessage id="common.message.input.takePhoto" defaultMessage="拍照" />},
  {
    kind: 'library',
    label: <FormattedMessage id="common.message.input.chooseFromLibrary" defaultMessage="從照片庫選擇" />,
  },
] as const

interface ImageUploadOptionModalProps {
  visible: boolean
  onOptionPress: (kind: PhotoSource) => void
  onClose: () => void
  /** Only with `useV2`. */
  onCloseAnimationEnd?: () => void
  useV2?: boolean
}

export function ImageUploadOptionModal({
  visible,
  onOptionPress,
  onClose,
  onCloseAnimationEnd,
  useV2 = false,
}: ImageUploadOptionModalProps) {
  const title = <FormattedMessage id="common.message.input.uploadPhoto" defaultMessage="上傳照片" />
  return useV2 ? (
    <SheetBottom
      visible={visible}
      label={title}
      onBackdropPress={onClose}
      onClosedPress={onClose}
      onCloseAnimationEnd={onCloseAnimationEnd}
    >
      <View style={styles.options}>
        {options.map(({kind, label}) => (
          <BaseButton key={kind} label={label} testID={kind} onPress={() => onOptionPress(kind)} />
        ))}
      </View>
    </SheetBottom>
  ) : (
    <LegacySheetBottom visible={visible} label={title} showDivider onBackdropPress={onClose} onClosedPress={onClose}>
      <View style={styles.rows}>
        {options.map(({kind, label}) => (
          <Ripple key={kind} style={styles.row} onPress={() => onOptionPress(kind)}>
            <Text style={styles.rowText}>{label}</Text>
          </Ripple>
        ))}
      </View>
    </LegacySheetBottom>
  )
}

const styles = StyleSheet.create({
  options: {padding: 16, paddingBottom: 32, rowGap: 12},
  rows: {paddingBottom: dimensions.safeAreaBottom},
  row: {padding: 16},
  rowText: {...typographyV1.Subtitle1, color: colorsV1.surfaceBlack},
})
