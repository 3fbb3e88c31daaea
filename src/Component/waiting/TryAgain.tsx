import {StyleSheet, Text, View} from 'react-native'
import {Button} from '../buttons/Button'
import {useCommonLabel} from '../displayable'
import {AlertSVGIcon} from '../icons'
import {colorTokens, typography} from '../tokens'
import {Notice} from './Notice'

export interface TryAgainProps {
  /** The error of the failed request. */
  error?: {message?: string; errorMessage?: string} | null
  /** Smaller, for use below the rows of a list. */
  isBelowRows?: boolean
  onPress: () => void
}

/** Shown instead of content that failed to load. Keeps the error message, which most requests also show in a dialog. */
export function TryAgain({error, isBelowRows = false, onPress}: TryAgainProps) {
  const commonLabel = useCommonLabel()
  const reason = error?.message || error?.errorMessage
  const retry = <Button color="appColor" size="small" label={commonLabel('retry')} onPress={onPress} />
  if (!isBelowRows) {
    return (
      <Notice picture={<AlertSVGIcon width={48} height={48} color={colorTokens.grey} />} action={retry}>
        {reason}
      </Notice>
    )
  }
  return (
    <View style={styles.belowRows}>
      {!!reason && <Text style={styles.reason}>{reason}</Text>}
      {retry}
    </View>
  )
}

const styles = StyleSheet.create({
  belowRows: {alignItems: 'center', rowGap: 16, paddingHorizontal: 32, paddingVertical: 24},
  reason: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
