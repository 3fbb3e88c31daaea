import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {appLanguage} from '@/platform/app-language'
import {clock} from '@/platform/clock'
import {spokenIn} from '../displayable'
import {LogoPicture} from '../pictures/pictures'
import {appColors, colorTokens, WIDTH} from '../tokens'

const LOGO_WIDTH = WIDTH * 0.48533333333333334
const LOGO_HEIGHT = LOGO_WIDTH / 2.178597079243476
/** On a poor line a start takes its time; from then on a bare logo looks like an app that hangs. */
const PATIENCE_MS = 3000

interface LogoScreenProps {
  /** Nothing is under way: the app waits for the person. */
  isStill?: boolean
  children?: ReactNode
}

/** The app's first sight, which needs no text and no data. */
export function LogoScreen({isStill = false, children}: LogoScreenProps) {
  const [isLong, setIsLong] = useState(false)
  useEffect(() => clock.after(PATIENCE_MS, () => setIsLong(true)), [])
  return (
    <View style={styles.screen}>
      <LogoPicture color={colorTokens.white} height={LOGO_HEIGHT} width={LOGO_WIDTH} />
      {children}
      {isLong && !isStill && (
        <ActivityIndicator
          accessible
          accessibilityLabel={spokenIn(appLanguage.tag, 'loading')}
          color={colorTokens.white}
          style={styles.waiting}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: appColors.main},
  waiting: {position: 'absolute', bottom: '25%'},
})
