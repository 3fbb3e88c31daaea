import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {appLanguage} from '@/platform/app-language'
import {clock} from '@/platform/clock'
import {commonLabelIn} from '../displayable'
import {LogoPicture} from '../pictures/pictures'
import {appColors, colorTokens, WIDTH} from '../tokens'

// 182 × 83.54 points in a window that is 375 wide.
const LOGO_WIDTH = WIDTH * (182 / 375)
const LOGO_HEIGHT = LOGO_WIDTH / (182 / 83.54)
/** After this time a spinner appears, so that a slow start does not look like a frozen app. */
const SPINNER_DELAY_MS = 3000

interface LogoScreenProps {
  /** Never shows the spinner: the app waits for the pro, or `children` show its progress. */
  isStill?: boolean
  children?: ReactNode
}

/** The first thing the app shows. It needs neither translations nor data. */
export function LogoScreen({isStill = false, children}: LogoScreenProps) {
  const [isLong, setIsLong] = useState(false)
  useEffect(() => clock.after(SPINNER_DELAY_MS, () => setIsLong(true)), [])
  return (
    <View style={styles.screen}>
      <LogoPicture color={colorTokens.white} height={LOGO_HEIGHT} width={LOGO_WIDTH} />
      {children}
      {isLong && !isStill && (
        <ActivityIndicator
          accessible
          accessibilityLabel={commonLabelIn(appLanguage.tag, 'loading')}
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
