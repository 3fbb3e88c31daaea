import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useTextOf} from '@/Component/displayable'
import {Switch} from '@/Component/fields/Switch'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {disableProfile, enableProfile, useAppDispatch} from '@/core'
import type {ProfileStatus, SupplierProfile} from '../requests'
import {shownNameOf} from './shownName'

const labels: Partial<Record<ProfileStatus, ReactElement>> = {
  ON: <FormattedMessage id="profileList.profileCard.profileOn" defaultMessage="已上架" />,
  OFF: <FormattedMessage id="profileList.profileCard.profileOff" defaultMessage="未上架" />,
  READY_ON: <FormattedMessage id="profileList.profileCard.readyOn" defaultMessage="可上架" />,
  READY_REVIEW: <FormattedMessage id="profileList.profileCard.readyReview" defaultMessage="審批中" />,
  REJECT: <FormattedMessage id="profileList.profileCard.rejected" defaultMessage="未獲批准" />,
}
const cannotPublish = <FormattedMessage id="profileList.profileCard.cannotProfileOn" defaultMessage="未能上架" />

const SWITCHABLE: readonly ProfileStatus[] = ['ON', 'OFF', 'READY_ON']

interface PublishSwitchProps {
  profile: SupplierProfile
  /** Whether the profile has all required information. */
  isComplete: boolean
}

/** Publishes or hides a profile. The switch moves only after the back end has confirmed the change. */
export function PublishSwitch({profile, isComplete}: PublishSwitchProps) {
  const {id, status} = profile
  const dispatch = useAppDispatch()
  const textOf = useTextOf()
  const isOn = status === 'ON'
  const label = (status && (isOn || isComplete) && labels[status]) || cannotPublish
  const isLocked = !isComplete || !status || !SWITCHABLE.includes(status)
  return (
    <View style={styles.row}>
      <Text style={[WIDTH < 360 ? typography.SmallLight : typography.BodyLight, isLocked && styles.locked]}>
        {label}
      </Text>
      <Switch
        value={isOn}
        disabled={isLocked}
        aria-label={`${textOf(label)} ${shownNameOf(profile)}`}
        onPress={shouldPublish => dispatch(shouldPublish ? enableProfile(id) : disableProfile(id))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8, flexShrink: 1},
  locked: {color: colorTokens.grey},
})
