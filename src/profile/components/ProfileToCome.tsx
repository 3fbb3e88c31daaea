import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {useTurnsTrue} from '@/Component/hooks'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'

/** In place of a profile that is on its way, or did not arrive. */
export function ProfileToCome({onBack, onRetry}: {onBack: () => void; onRetry: () => void}) {
  const isFetching = useAppSelector(state => state.supplier.profile.fetchingProfile)
  const [isMissing, setIsMissing] = useState(false)
  useTurnsTrue(!isFetching, () => setIsMissing(true))
  return (
    <View style={styles.screen}>
      <Header leftIconButtonType={{type: 'back', onPress: onBack}} />
      {isMissing && !isFetching ? <TryAgain onPress={onRetry} /> : <EntryLoading fullscreen position="center" />}
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
