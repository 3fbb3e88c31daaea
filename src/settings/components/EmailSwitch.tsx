import type {ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import {Switch} from '@/Component/fields/Switch'
import {
  updateLocalSupplierNotificationConfig,
  updateSupplierNotificationConfig,
  useAppDispatch,
  useAppSelector,
} from '@/core'

interface EmailSwitchProps {
  /** Name of the setting in `supplierNotificationConfig`. */
  field: string
  label: ReactElement
}

/** Turns one kind of e-mail on or off. The switch moves at once, and all settings are then saved together. */
export function EmailSwitch({field, label}: EmailSwitchProps) {
  const dispatch = useAppDispatch()
  const config = useAppSelector(state => state.notification.supplierNotificationConfig)
  // Before the settings have loaded, saving one of them would reset the others.
  const isLoaded = useAppSelector(state => state.notification.supplierNotificationConfigStatus === 'loaded')

  const toggle = () => {
    const next = {...config, [field]: !config[field]}
    dispatch(updateLocalSupplierNotificationConfig(next))
    dispatch(updateSupplierNotificationConfig(next))
  }
  return (
    <View style={styles.row}>
      <Switch
        type="list"
        labelPosition="left"
        label={label}
        value={!!config[field]}
        disabled={!isLoaded}
        onPress={toggle}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {minHeight: 48, justifyContent: 'center'},
})
