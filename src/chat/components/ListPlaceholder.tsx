import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {Notice} from '@/Component/waiting/Notice'
import {TryAgain} from '@/Component/waiting/TryAgain'
import type {ErrorRecord} from '@/core'

interface ListPlaceholderProps {
  picture?: ReactNode
  /** For an empty list. */
  text?: ReactNode
  loading?: boolean
  /** Shown instead of the text: a list that failed to load must not look empty. */
  error?: ErrorRecord | null
  onRetry: () => void
}

/** Takes the place of a list without rows: it is loading, has failed to load, or is empty. */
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
