import {Component, lazy, Suspense, useEffect, useState} from 'react'
import type {ComponentType, ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/Button'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {clock} from '@/platform/clock'
import {BugReporter} from '../tracking/BugReporter'
import {useShellTexts} from './texts'

const QUIET_MS = 300

/** Shows nothing for a moment: most screens are there before a person could see a spinner. */
export function QuietLoader() {
  const texts = useShellTexts()
  const [isLate, setIsLate] = useState(false)
  useEffect(() => clock.after(QUIET_MS, () => setIsLate(true)), [])
  return <View style={styles.fill}>{isLate && <ActivityIndicator accessibilityLabel={texts.loading} color={appColors.main} />}</View>
}

/** In place of a screen or page that did not come. */
export function ScreenFailed({onRetry}: {onRetry: () => void}) {
  const texts = useShellTexts()
  return (
    <View style={styles.fill}>
      <Text accessibilityRole="alert" style={styles.text}>{texts.screenFailed}</Text>
      <Button color="appColor" label={texts.retry} onPress={onRetry} />
    </View>
  )
}

interface BoundaryProps {
  children: ReactNode
  onRetry: () => void
}

/** A screen that cannot be fetched or breaks while it draws must not take the whole app with it. */
class ScreenBoundary extends Component<BoundaryProps, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  static getDerivedStateFromError() {
    return {hasFailed: true}
  }

  override componentDidCatch(error: unknown) {
    BugReporter.logError(error)
  }

  retry = () => {
    this.props.onRetry()
    this.setState({hasFailed: false})
  }

  override render() {
    return this.state.hasFailed ? <ScreenFailed onRetry={this.retry} /> : this.props.children
  }
}

/**
 * A screen whose code is fetched when it is first opened:
 * `lazyScreen(() => import('./LeadScreen').then(m => m.LeadScreen))`
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  // Widened: `lazy` works out its own properties from a type that it can see through.
  const fetchScreen = () => lazy(async () => ({default: (await load()) as ComponentType<object>}))
  let latest = fetchScreen()
  function LazyScreen(props: Props) {
    const [Screen, setScreen] = useState(() => latest)
    const retry = () => {
      // A failed fetch stays failed for good in the old one.
      latest = fetchScreen()
      setScreen(() => latest)
    }
    return (
      <ScreenBoundary onRetry={retry}>
        <Suspense fallback={<QuietLoader />}>
          <Screen {...props} />
        </Suspense>
      </ScreenBoundary>
    )
  }
  /** Fetches the code of a screen that will be opened soon; a failure shows only when it is opened. */
  const preload = () => void load().catch(() => {})
  return Object.assign(LazyScreen, {preload})
}

const styles = StyleSheet.create({
  fill: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: colorTokens.white},
  text: {...typography.BodyLight, textAlign: 'center', marginBottom: 24},
})
