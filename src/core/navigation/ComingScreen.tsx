import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {colorTokens, typography} from '@/Component/tokens'
import type {RouteRecord, ScreenProps} from './routes'
import {navReset} from './service'
import {useShellTexts} from './texts'

/** Stands where a later feature's screen will be, so that no button of today leads nowhere. */
export function ComingScreen({navigation}: ScreenProps) {
  const texts = useShellTexts()
  return (
    <View style={styles.screen}>
      <Text accessibilityRole="header" style={styles.title}>{texts.comingTitle}</Text>
      <Text style={styles.message}>{texts.comingMessage}</Text>
      {navigation.canGoBack()
        ? <Button color="appColor" label={texts.back} onPress={() => navigation.goBack()} />
        : <Button color="appColor" label={texts.home} onPress={() => navReset({routes: [{name: 'Supplier'}]})} />}
    </View>
  )
}

export const comingRoutes = (...names: string[]): RouteRecord[] => names.map(name => ({name, component: ComingScreen}))

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: colorTokens.white},
  title: {...typography.Title2, textAlign: 'center'},
  message: {...typography.BodyLight, textAlign: 'center', color: colorTokens.grey50, marginTop: 8, marginBottom: 32},
})
