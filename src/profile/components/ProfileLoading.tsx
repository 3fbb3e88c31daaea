import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {useOnTurnTrue} from '@/Component/hooks'
import {colorTokens} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppSelector} from '@/core'

/** Shown while a profile loads, and with a retry button if that fails. */
export function ProfileLoading({onBack, onRetry}: {onBack: () => void; onRetry: () => void}) {
  const isFetching = useAppSelector(state => state.supplier.profile.fetchingProfile)
  // After a successful request this component is no longer rendered.
  const [hasFailed, setHasFailed] = useState(false)
  useOnTurnTrue(!isFetching, () => setHasFailed(true))
  return (
    <View style={styles.screen}>
      <Header leftIconButtonType={{type: 'back', onPress: onBack}} />
      {hasFailed && !isFetching ? <TryAgain onPress={onRetry} /> : <EntryLoading fullscreen position="center" />}
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
