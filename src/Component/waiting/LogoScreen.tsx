import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {LogoPicture} from '../pictures/pictures'
import {appColors, colorTokens, WIDTH} from '../tokens'

const LOGO_WIDTH = WIDTH * 0.48533333333333334
const LOGO_HEIGHT = LOGO_WIDTH / 2.178597079243476

/** The app's first sight, which needs no text and no data. */
export function LogoScreen({children}: {children?: ReactNode}) {
  return (
    <View style={styles.screen}>
      <LogoPicture color={colorTokens.white} height={LOGO_HEIGHT} width={LOGO_WIDTH} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: appColors.main},
})
