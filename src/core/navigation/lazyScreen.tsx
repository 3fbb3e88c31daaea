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

const SPINNER_DELAY_MS = 300

/** Shows a spinner only after a moment, because most screens load sooner and it would just flicker. */
export function QuietLoader() {
  const texts = useShellTexts()
  const [isLate, setIsLate] = useState(false)
  useEffect(() => clock.after(SPINNER_DELAY_MS, () => setIsLate(true)), [])
  return (
    <View style={styles.fill}>
      {isLate && <ActivityIndicator accessibilityLabel={texts.loading} color={appColors.main} />}
    </View>
  )
}

/** Shown in place of a screen that could not be loaded or rendered, and of a web page that could not be loaded. */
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

/** Keeps a screen that can't be loaded or fails to render from crashing the whole app. */
class ScreenBoundary extends Component<{children: ReactNode}, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  static getDerivedStateFromError() {
    return {hasFailed: true}
  }

  override componentDidCatch(error: unknown) {
    BugReporter.logError(error)
  }

  /** Renders the screen again, which also re-fetches its code if that had failed. */
  retry = () => this.setState({hasFailed: false})

  override render() {
    if (!this.state.hasFailed) return this.props.children
    // The screen's own back button is gone as well.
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
