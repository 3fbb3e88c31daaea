import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/Button'
import {useSpoken} from '@/Component/displayable'
import {EntryLoading} from '@/Component/EntryLoading'

interface RequestWaitingProps {
  isFetching: boolean
  onRetry: () => void
}

/** In place of a request that is on its way, or that did not arrive: a dialog has told why by then. */
export function RequestWaiting({isFetching, onRetry}: RequestWaitingProps) {
  const spoken = useSpoken()
  if (isFetching) return <EntryLoading fullscreen position="center" />
  return (
    <View style={styles.failed}>
      <Button variant="outlined" color="appColor" size="small" label={spoken('retry')} onPress={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({failed: {flex: 1, alignItems: 'center', justifyContent: 'center'}})
