import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import {ContentSkeleton} from '@/Component/waiting/ContentSkeleton'
import {TryAgain} from '@/Component/waiting/TryAgain'
import type {ErrorRecord} from '@/core'
import {PlanDetails} from './PlanDetails'
import type {ContractTerm} from './queries'

const LINES = [1, 2, 3, 4, 5, 6]

interface TermsTextProps {
  terms: readonly ContractTerm[]
  isLoading: boolean
  /** Why the terms could not be loaded, if known. */
  error?: ErrorRecord | null
  onRetry: () => void
  /** The profile will be listed under a plan. */
  hasPlan: boolean
}

export function TermsText({terms, isLoading, error, onRetry, hasPlan}: TermsTextProps) {
  return (
    <View style={styles.parts}>
      {hasPlan && <PlanDetails />}
      {isLoading && LINES.map(line => <ContentSkeleton key={line} />)}
      {!terms.length && !isLoading ? (
        <TryAgain error={error} onPress={onRetry} />
      ) : (
        terms.map(({title, content}, index) => (
          <View key={index} style={styles.term}>
            {!!title && (
              <Text role="heading" style={typography.BodyBold}>
                {title}
              </Text>
            )}
            {!!content && <Text style={styles.content}>{content}</Text>}
          </View>
        ))
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  parts: {rowGap: 16},
  term: {rowGap: 4},
  content: {...typography.SmallLight, color: colorTokens.grey50},
})
