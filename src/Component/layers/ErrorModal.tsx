import {memo, useEffect} from 'react'
import {FormattedMessage} from 'react-intl'
import {device} from '@/platform/device'
import {keyboard} from '@/platform/keyboard'
import {RippleButton} from '../buttons/RippleButton'
import type {Displayable} from '../displayable'
import {OwnText} from '../texts/OwnText'
import {Dialog} from './Dialog'

export interface ErrorModalRecord {
  /** "paymentErrorHeader" and "addCardErrorHeader" are replaced by translated texts. */
  errorHead?: Displayable | null
  errorMessage?: Displayable | null
  errorButton?: Displayable | null
  isLongContent?: boolean
}
interface ErrorModalProps {
  error?: ErrorModalRecord | null
  visible?: boolean
  onClose?: () => void
}

const namedHeads: Record<string, Displayable> = {
  paymentErrorHeader: <FormattedMessage id="common.package.paymentStatus.fail.header" defaultMessage="付款失敗" />,
  addCardErrorHeader: (
    <FormattedMessage id="bankDetailForm.country.errorInAddingCard" defaultMessage="未能增加新銀行卡" />
  ),
}

function titleOf(head: ErrorModalRecord['errorHead']): Displayable {
  if (head === undefined || head === null) return <FormattedMessage id="common.error.title" defaultMessage="錯誤" />
  return typeof head === 'string' ? (namedHeads[head] ?? head) : head
}

/** The older error dialog. New screens use `ErrorDialog`. */
export const ErrorModal = memo(function ErrorModal({error, visible = false, onClose}: ErrorModalProps) {
  useEffect(() => {
    // On iOS the keyboard would stay open in front of the dialog.
    if (visible && device.os === 'ios') keyboard.dismiss()
  }, [visible])
  return (
    <Dialog
      visible={visible}
      title={titleOf(error?.errorHead)}
      isWide={error?.isLongContent}
      onTouchOutside={onClose}
      onBack={onClose}
      message={
        error?.errorMessage || (
          <OwnText id="common.error.networkConnectionError" defaultMessage="網絡連接錯誤" english="Network error" />
        )
      }
      actions={
        <RippleButton
          text
          onPress={onClose}
          label={error?.errorButton || <FormattedMessage id="common.error.closeButton" defaultMessage="關閉" />}
        />
      }
    />
  )
})
