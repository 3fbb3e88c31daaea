import {StyleSheet, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {LeftSVGIcon} from '@/Component/icons'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {legacyColors} from '@/Component/tokens'
import {device} from '@/platform/device'
import {statusBar} from '@/platform/status-bar'
import type {StatusBarStyle} from '@/platform/status-bar/types'
import {useShellTexts} from './texts'

interface BackButtonProps {
  onPress: () => void
  color?: string
  /** The status bar style to restore on press, for screens that changed it. */
  statusBarStyle?: StatusBarStyle
  style?: StyleProp<ViewStyle>
}

const isAndroid = device.os === 'android'
const BAR_HEIGHT = isAndroid ? 54 : 44

/** The back button in native headers, in the platform's own style. */
export function BackButton({onPress, color = legacyColors.topaz, statusBarStyle, style}: BackButtonProps) {
  const texts = useShellTexts()
  const press = () => {
    if (statusBarStyle) statusBar.setStyle(statusBarStyle, true)
    onPress()
  }
  return (
    <LegacyTouchable aria-label={texts.back} hasBorder={isAndroid} onPress={press} style={style}>
      <View style={[styles.box, isAndroid ? styles.android : styles.ios]}>
        <LeftSVGIcon color={color} height={24} width={24} />
      </View>
    </LegacyTouchable>
  )
}

const styles = StyleSheet.create({
  box: {height: BAR_HEIGHT, width: 30, alignItems: 'flex-start', justifyContent: 'center'},
  android: {marginHorizontal: 16},
  ios: {marginLeft: 10, marginRight: 22},
})
