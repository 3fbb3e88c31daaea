import {StyleSheet, Text, View} from 'react-native'
import {Button} from '../buttons/Button'
import {useSpoken} from '../displayable'
import {AlertSVGIcon} from '../icons'
import {colorTokens, typography} from '../tokens'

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
  return (
    <View style={[styles.area, isBelowRows && styles.belowRows]}>
      {!isBelowRows && <AlertSVGIcon width={48} height={48} color={colorTokens.grey} />}
      {!!reason && <Text style={styles.reason}>{reason}</Text>}
      <Button color="appColor" size="small" label={spoken('retry')} onPress={onPress} />
    </View>
  )
}

const styles = StyleSheet.create({
  area: {flex: 1, minHeight: 320, alignItems: 'center', justifyContent: 'center', rowGap: 16, paddingHorizontal: 32},
  belowRows: {minHeight: 0, paddingVertical: 24},
  reason: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
