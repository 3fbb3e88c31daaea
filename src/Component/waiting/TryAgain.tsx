import {StyleSheet, Text, View} from 'react-native'
import {Button} from '../buttons/Button'
import {useSpoken} from '../displayable'
import {AlertSVGIcon} from '../icons'
import {colorTokens, typography} from '../tokens'
import {Notice} from './Notice'

export interface TryAgainProps {
  /** What the back end or the line said. */
  error?: {message?: string; errorMessage?: string} | null
  /** In place of a list's next rows only. */
  isBelowRows?: boolean
  onPress: () => void
}

/** In place of what did not arrive. A dialog has told why by then; what the back end said stays to be read. */
export function TryAgain({error, isBelowRows = false, onPress}: TryAgainProps) {
  const spoken = useSpoken()
  const reason = error?.message || error?.errorMessage
  const retry = <Button color="appColor" size="small" label={spoken('retry')} onPress={onPress} />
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
