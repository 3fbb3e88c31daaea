import {Component, lazy, Suspense, useEffect, useState} from 'react'
import type {ComponentType, ReactNode} from 'react'
import {ActivityIndicator, Pressable, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {clock} from '@/platform/clock'
import {crash} from '@/platform/crash'

const QUIET_MS = 300

/** Shows nothing for a moment: most screens are there before a person could see a spinner. */
export function QuietLoader() {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => clock.after(QUIET_MS, () => setIsLate(true)), [])
  return <View style={styles.fill}>{isLate && <ActivityIndicator />}</View>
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
    crash.exception(error)
  }

  retry = () => {
    this.props.onRetry()
    this.setState({hasFailed: false})
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children
    return (
      <View style={styles.fill}>
        <Text style={styles.text}>
          <FormattedMessage id="core.screenFailed.message" defaultMessage="未能載入此頁，請檢查網絡後再試。" />
        </Text>
        <Pressable accessibilityRole="button" onPress={this.retry} style={styles.button}>
          <Text style={styles.buttonLabel}>
            <FormattedMessage id="core.screenFailed.retry" defaultMessage="重試" />
          </Text>
        </Pressable>
      </View>
    )
  }
}

/**
 * A screen whose code is fetched when it is first opened:
 * `lazyScreen(() => import('./LeadScreen').then(m => m.LeadScreen))`
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> {
  // Widened: `lazy` works out its own properties from a type that it can see through.
  const fetchScreen = () => lazy(async () => ({default: (await load()) as ComponentType<object>}))
  let Screen = fetchScreen()
  return function LazyScreen(props: Props) {
    const [attempt, setAttempt] = useState(() => ({Screen}))
    const Current = attempt.Screen
    const retry = () => {
      // A failed fetch stays failed for good in the old one.
      Screen = fetchScreen()
      setAttempt({Screen})
    }
    return (
      <ScreenBoundary onRetry={retry}>
        <Suspense fallback={<QuietLoader />}>
          <Current {...props} />
        </Suspense>
      </ScreenBoundary>
    )
  }
}

const styles = StyleSheet.create({
  fill: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: '#ffffff'},
  text: {fontSize: 16, lineHeight: 24, textAlign: 'center', color: '#323740'},
  button: {marginTop: 24, paddingHorizontal: 32, paddingVertical: 12},
  buttonLabel: {fontSize: 16, fontWeight: '600', color: '#2CB5BA'},
})
