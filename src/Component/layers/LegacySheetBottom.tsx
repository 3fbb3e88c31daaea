import {type ReactNode, useId} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Divider} from '../lists/Divider'
import {ErrorModal, type ErrorModalRecord} from './ErrorModal'
import type {IconSource} from '../buttons/IconSlot'
import {LegacyBackClickModal, type LegacyBackClickModalProps} from './LegacyBackClickModal'
import {RippleIconButton} from '../buttons/RippleIconButton'
import {containerMaxHeight} from './SheetBottom'
import {type Displayable, useCommonLabel} from '../displayable'
import {getKeyboardHeight as useKeyboardHeight} from '../hooks'
import {CrossSVGIcon} from '../icons'
import {appTheme, colorsV1, typographyV1} from '../tokens'

interface LegacySheetBottomProps extends Omit<
  LegacyBackClickModalProps,
  'isShow' | 'labelledBy' | 'renderContent' | 'onRequestClose'
> {
  visible: boolean
  onClosedPress?: () => void
  onBackdropPress?: () => void
  closeButtonSource?: IconSource
  fullHeight?: boolean
  showCloseButton?: boolean
  label?: Displayable | null
  showDivider?: boolean
  pageHeight?: number
  errorBox?: {visible: boolean; error?: ErrorModalRecord | null; onClose?: () => void}
  children?: ReactNode
}

/** The older bottom sheet. New screens use `SheetBottom`. */
export function LegacySheetBottom({
  visible,
  onClosedPress,
  onBackdropPress,
  closeButtonSource = <CrossSVGIcon />,
  fullHeight = false,
  showCloseButton = true,
  label,
  showDivider = false,
  pageHeight = 0,
  errorBox,
  children,
  ...modal
}: LegacySheetBottomProps) {
  const [keyboardHeight] = useKeyboardHeight()
  const commonLabel = useCommonLabel()
  const titleId = useId()
  const fixedHeight = fullHeight ? containerMaxHeight : pageHeight > 0 ? pageHeight : undefined
  const isTyping = modal.hasTextInput && visible && keyboardHeight > 0
  const height = isTyping ? containerMaxHeight - keyboardHeight : fixedHeight

  const renderContent = () => (
    <View style={[styles.panel, appTheme.sheetBottomContainer, {height}]}>
      {(showCloseButton || !!label) && (
        <View style={styles.header}>
          {!!label && (
            <Text id={titleId} role="heading" numberOfLines={1} style={styles.title}>
              {label}
            </Text>
          )}
          {showCloseButton && (
            <RippleIconButton icon={closeButtonSource} onPress={onClosedPress} aria-label={commonLabel('close')} />
          )}
        </View>
      )}
      {showDivider && <Divider />}
      {children}
      <ErrorModal visible={errorBox?.visible} error={errorBox?.error} onClose={errorBox?.onClose} />
    </View>
  )
  return (
    <LegacyBackClickModal
      {...modal}
      isShow={visible}
      labelledBy={label ? titleId : undefined}
      onRequestClose={onBackdropPress}
      renderContent={renderContent}
    />
  )
}

const styles = StyleSheet.create({
  panel: {backgroundColor: colorsV1.white, overflow: 'hidden', maxHeight: containerMaxHeight},
  header: {height: 56, paddingHorizontal: 16, justifyContent: 'center'},
  title: {
    ...typographyV1.Headline3,
    color: colorsV1.surfaceBlack,
    position: 'absolute',
    left: 56,
    right: 56,
    textAlign: 'center',
  },
})
