import {FormattedMessage} from 'react-intl'
import type {ButtonProps} from '../buttons/Button'
import {dialogMessages} from './dialogMessages'
import {DialogWrapper, type DialogWrapperProps} from './DialogWrapper'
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
  /** A second button that deals with the error, for example by opening the unpaid bill. */
  secondaryAction?: ButtonProps
}

export function ErrorDialog({errors, onClose, secondaryAction, ...rest}: ErrorDialogProps) {
  return (
    <DialogWrapper
      {...rest}
      // An empty `errorHead` means no title, a missing one the default title.
      header={errors?.errorHead ?? <FormattedMessage {...dialogMessages.error} />}
      message={errors?.message || errors?.errorMessage}
      alignCenter={errors?.alignCenter}
      actions={[
        {
          label: errors?.errorButton || 'close',
          onPress: () => onClose?.(),
          testID: 'close',
          color: 'appColor',
          variant: secondaryAction ? 'outlined' : 'solid',
        },
        ...(secondaryAction ? [secondaryAction] : []),
      ]}
    />
  )
}
