import {FormattedMessage} from 'react-intl'
import type {ButtonProps} from '../buttons/Button'
import {DialogWrapper, dialogMessages, type DialogWrapperProps} from './DialogWrapper'
import type {Displayable} from '../displayable'

export interface ErrorDialogRecord {
  errorHead?: Displayable | null
  message?: Displayable | null
  errorMessage?: Displayable | null
  errorButton?: Displayable | null
  alignCenter?: boolean
}

interface ErrorDialogProps extends DialogWrapperProps {
  errors?: ErrorDialogRecord | null
  onClose?: () => void
  /** A button that does something about it, beside the closing one. */
  wayOn?: ButtonProps
}

export function ErrorDialog({errors, onClose, wayOn, ...rest}: ErrorDialogProps) {
  return (
    <DialogWrapper
      {...rest}
      // An empty head asks for no title; a missing one for the usual title.
      header={errors?.errorHead ?? <FormattedMessage {...dialogMessages.error} />}
      message={errors?.message || errors?.errorMessage}
      alignCenter={errors?.alignCenter}
      actions={[
        {
          label: errors?.errorButton || 'close',
          onPress: () => onClose?.(),
          testID: 'close',
          color: 'appColor',
          variant: wayOn ? 'outlined' : 'solid',
        },
        ...(wayOn ? [wayOn] : []),
      ]}
    />
  )
}
