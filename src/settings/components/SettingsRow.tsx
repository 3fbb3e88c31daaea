import {FormattedMessage} from 'react-intl'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import type {SettingsRowItemProps} from '@/Component/lists/SettingsRowItem'
import {navigationService} from '@/core'
import type {MessageId} from '@/intl'

type SettingsRowProps = Pick<SettingsRowItemProps, 'rightIcon' | 'rightText'> & {
  id: MessageId
  defaultMessage: string
} & ({opens: string} | {onPress: () => void})

/** A row that leads to a screen of the app, or out of it. */
export function SettingsRow({id, defaultMessage, rightIcon, rightText, ...way}: SettingsRowProps) {
  return (
    <SettingsRowItem
      farRightIcon
      leftText={<FormattedMessage id={id} defaultMessage={defaultMessage} />}
      rightIcon={rightIcon}
      rightText={rightText}
      onPress={'opens' in way ? () => navigationService.navigate({routeName: way.opens}) : way.onPress}
    />
  )
}
