import {Component, useEffect, useState} from 'react'
import type {ComponentType, ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {lazyPart} from '@/Component/layout/lazyPart'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {BugReporter} from '../tracking/BugReporter'
import {navigationRef, navigationService} from './service'
import {useShellTexts} from './texts'

const QUIET_MS = 300

/** Shows nothing for a moment: most screens are there before a person could see a spinner. */
export function QuietLoader() {
  const texts = useShellTexts()
  const [isLate, setIsLate] = useState(false)
  useEffect(() => clock.after(QUIET_MS, () => setIsLate(true)), [])
  return (
    <View style={styles.fill}>
      {isLate && <ActivityIndicator accessibilityLabel={texts.loading} color={appColors.main} />}
    </View>
  )
}

/** In place of a screen or page that did not come. */
export function ScreenFailed({onRetry, onBack}: {onRetry: () => void; onBack?: () => void}) {
  const texts = useShellTexts()
  return (
    <View style={styles.fill}>
      <Text accessibilityRole="alert" style={styles.text}>
        {texts.screenFailed}
      </Text>
      <Button color="appColor" label={texts.retry} onPress={onRetry} />
      {onBack && (
        <Button color="appColor" containerStyle={styles.back} label={texts.back} onPress={onBack} variant="outlined" />
      )}
    </View>
  )
}

/** A screen that cannot be fetched or breaks while it draws must not take the whole app with it. */
class ScreenBoundary extends Component<{children: ReactNode}, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  static getDerivedStateFromError() {
    return {hasFailed: true}
  }

  override componentDidCatch(error: unknown) {
    BugReporter.logError(error)
  }

  /** Draws the screen anew, and so fetches it again when that was what failed. */
  retry = () => this.setState({hasFailed: false})

  override render() {
    if (!this.state.hasFailed) return this.props.children
    // The screen's own header went with it.
    const canGoBack = navigationRef.isReady() && navigationRef.canGoBack()
    return <ScreenFailed onBack={canGoBack ? navigationService.goBack : undefined} onRetry={this.retry} />
  }
}

/**
 * A screen whose code is fetched when it is first opened:
 * `lazyScreen(() => import('./LeadScreen').then(m => m.LeadScreen))`
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Screen = lazyPart(load, QuietLoader)
  const LazyScreen = (props: Props) => (
    <ScreenBoundary>
      <Screen {...props} />
    </ScreenBoundary>
  )
  return Object.assign(LazyScreen, {preload: Screen.preload})
}

const styles = StyleSheet.create({
  fill: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: colorTokens.white},
  text: {...typography.BodyLight, textAlign: 'center', marginBottom: 24},
  back: {marginTop: 12},
})
