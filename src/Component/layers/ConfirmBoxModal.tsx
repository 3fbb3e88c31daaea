import {type ReactNode, memo} from 'react'
import {FormattedMessage} from 'react-intl'
import {RippleButton} from '../buttons/RippleButton'
import type {Displayable} from '../displayable'
import {Dialog} from './Dialog'

type ButtonName = 'confirm' | 'cancel'

interface ConfirmBoxModalProps {
  isVisible?: boolean
  title?: Displayable | null
  message?: Displayable | null
  children?: ReactNode
  confirmText?: Displayable | null
  onConfirmPress?: () => void
  showCancelButton?: boolean
  cancelText?: Displayable | null
  onCancelPress?: () => void
  /** Back button or Escape. */
  onRequestClose?: () => void
  disbaledButton?: readonly ButtonName[]
  /** For content that has its own buttons. */
  hideButtons?: boolean
  isLongContent?: boolean
  centerTitle?: boolean
}

export const checkButtonDisableStatus = (disabled: unknown, name: ButtonName): boolean =>
  Array.isArray(disabled) && disabled.includes(name)

/**
 * The older dialog for information and confirmations; new screens use `DialogWrapper`. The caller has to hide it,
 * usually when a button is pressed.
 */
export const ConfirmBoxModal = memo(function ConfirmBoxModal({
  isVisible = false,
  title,
  message,
  children,
  confirmText,
  onConfirmPress,
  showCancelButton = false,
  cancelText,
  onCancelPress,
  onRequestClose,
  disbaledButton,
  hideButtons = false,
  isLongContent = false,
  centerTitle = false,
}: ConfirmBoxModalProps) {
  const buttons = !hideButtons && (
    <>
      {showCancelButton && (
        <RippleButton
          text
          onPress={onCancelPress}
          disabled={checkButtonDisableStatus(disbaledButton, 'cancel')}
          label={cancelText || <FormattedMessage id="common.cancel" defaultMessage="取消" />}
        />
      )}
      <RippleButton
        text
        onPress={onConfirmPress}
        disabled={checkButtonDisableStatus(disbaledButton, 'confirm')}
        label={confirmText || <FormattedMessage id="common.error.closeButton" defaultMessage="關閉" />}
      />
    </>
  )
  return (
    <Dialog
      visible={isVisible}
      title={title}
      centerTitle={centerTitle}
      message={message}
      isWide={isLongContent}
      actions={buttons}
      onBack={onRequestClose}
    >
      {children}
    </Dialog>
  )
})
