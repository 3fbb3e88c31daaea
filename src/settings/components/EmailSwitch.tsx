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
  /** In the record of what the pro wants to be told. */
  field: string
  label: ReactElement
}

/** One kind of e-mail, on or off. The switch moves at once; the record is saved whole behind it. */
export function EmailSwitch({field, label}: EmailSwitchProps) {
  const dispatch = useAppDispatch()
  const config = useAppSelector(state => state.notification.supplierNotificationConfig)
  // Saved before the record has come, this one choice would stand for all of them.
  const isKnown = useAppSelector(state => state.notification.supplierNotificationConfigStatus === 'loaded')

  const flip = () => {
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
        disabled={!isKnown}
        onPress={flip}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {minHeight: 48, justifyContent: 'center'},
})
