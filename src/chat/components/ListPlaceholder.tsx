import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {Notice} from '@/Component/waiting/Notice'
import {TryAgain} from '@/Component/waiting/TryAgain'
import type {ErrorRecord} from '@/core'

interface ListPlaceholderProps {
  picture?: ReactNode
  /** Says that there is nothing. */
  text?: ReactNode
  loading?: boolean
  /** A list that could not be fetched must not pass for an empty one. */
  error?: ErrorRecord | null
  onRetry: () => void
}

/** What stands in place of a list without rows. */
export function ListPlaceholder({picture, text, loading = false, error, onRetry}: ListPlaceholderProps) {
  if (loading)
    return (
      <View style={styles.waiting}>
        <EntryLoading size="small" />
      </View>
    )
  return error ? <TryAgain error={error} onPress={onRetry} /> : <Notice picture={picture}>{text}</Notice>
}

const styles = StyleSheet.create({
  waiting: {flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 320},
})
