import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/Button'
import {useSpoken} from '@/Component/displayable'

/** In place of what did not arrive. A dialog has told why by then. */
export function TryAgain({onPress}: {onPress: () => void}) {
  const spoken = useSpoken()
  return (
    <View style={styles.area}>
      <Button variant="outlined" color="appColor" size="small" label={spoken('retry')} onPress={onPress} />
    </View>
  )
}

const styles = StyleSheet.create({area: {flex: 1, minHeight: 320, alignItems: 'center', justifyContent: 'center'}})
