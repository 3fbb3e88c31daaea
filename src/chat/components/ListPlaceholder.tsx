import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {useSpoken} from '@/Component/displayable'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {AlertSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import type {ErrorRecord} from '@/core'

interface ListPlaceholderProps {
  picture?: ReactNode
  /** Says that there is nothing. */
  text?: ReactNode
  loading?: boolean
  /** A list that could not be fetched must not pass for an empty one. */
  error?: ErrorRecord | null
  onRetry?: () => void
}

const networkError = (
  <FormattedMessage id="connectedErrorModal.networkError" defaultMessage="網絡錯誤，請檢查你的網絡狀態。" />
)

/** What stands in place of a list without rows. */
export function ListPlaceholder({picture, text, loading = false, error, onRetry}: ListPlaceholderProps) {
  const spoken = useSpoken()
  if (loading) return <View style={styles.area}><EntryLoading size="small" /></View>
  return (
    <View style={styles.area}>
      {error ? <AlertSVGIcon width={48} height={48} color={colorTokens.grey} /> : picture}
      <Text style={styles.text}>{error ? error.message || error.errorMessage || networkError : text}</Text>
      {error && <Button size="small" color="appColor" label={spoken('retry')} onPress={onRetry} />}
    </View>
  )
}

const styles = StyleSheet.create({
  area: {flex: 1, alignItems: 'center', justifyContent: 'center', rowGap: 16, minHeight: 320, paddingHorizontal: 32},
  text: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
