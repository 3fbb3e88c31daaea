import {StyleSheet, Text} from 'react-native'
import {CURRENT_ENV} from '@/buildSettings'
import {colorTokens, typography} from '@/Component/tokens'
import {useOTAVersion} from '@/core'
import {device} from '@/platform/device'

/** The app's version, for pros who contact support. */
export function VersionText() {
  const update = useOTAVersion()
  const parts = [device.version, update, ...(CURRENT_ENV === 'release' ? [] : [device.buildNumber])]
  return <Text style={styles.version}>v{parts.join('.')}</Text>
}

const styles = StyleSheet.create({
  version: {...typography.Tiny, color: colorTokens.grey50, textAlign: 'right', marginTop: 16, marginHorizontal: 16},
})
