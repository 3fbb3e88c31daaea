import {FormattedMessage} from 'react-intl'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import type {SettingsRowItemProps} from '@/Component/lists/SettingsRowItem'
import {navigationService} from '@/core'
import type {MessageId} from '@/intl'

type SettingsRowProps = Pick<SettingsRowItemProps, 'rightIcon' | 'rightText'> & {
  id: MessageId
  defaultMessage: string
} & ({opens: string} | {onPress: () => void})

/** A row that opens a screen of the app, or calls `onPress`. */
export function SettingsRow({id, defaultMessage, rightIcon, rightText, ...target}: SettingsRowProps) {
  return (
    <SettingsRowItem
      farRightIcon
      leftText={<FormattedMessage id={id} defaultMessage={defaultMessage} />}
      rightIcon={rightIcon}
      rightText={rightText}
      onPress={'opens' in target ? () => navigationService.navigate({routeName: target.opens}) : target.onPress}
    />
  )
}
