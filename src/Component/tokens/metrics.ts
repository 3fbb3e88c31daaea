import type {ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {colorTokens} from './colors'

export const WIDTH = device.width
export const HEIGHT = device.height
export const isAndroid = device.os === 'android'

const {statusBarHeight, safeAreaBottom} = device
const isIphoneX = safeAreaBottom !== 0

export const dimensions = {
  statusBarHeight,
  navbarHeight: isAndroid ? 56 : statusBarHeight + 56,
  safeAreaBottom,
  screenSafeAreaBottom: safeAreaBottom || 24,
  isIphoneX,
  navBtnPaddingTop: isAndroid ? 16 : statusBarHeight,
  listItemVerticalPadding: 16,
  listItemHorizontalPadding: 16,
  cardBorderRadius: 4,
  buttonBorderRadius: 8,
  smallCardBorderRadius: 2,
  /** The snackbar's distance from the bottom on screens with a footer bar, so that it appears above the bar. */
  snackbarPosition: isIphoneX ? 99 : 73,
  fabAbsoluteBottom: isIphoneX ? 106 : 72,
  snackbarV2: {
    backgroundColor: colorTokens.black,
    borderRadius: 8,
    padding: 16,
    position: 'relative',
    zIndex: 10,
    shadowOpacity: 0,
    elevation: 1,
  } satisfies ViewStyle as ViewStyle,
  FLASH_DEFAULT_ESTIMATED_ITEM_SIZE: WIDTH - 32,
}

/** How much the phone's text size may enlarge text in bars and pills, which do not grow with it. */
export const BAR_TEXT_GROWTH = 1.2

/** Android phones draw a shadow from `elevation`, iPhones and browsers from the other properties. */
function shadowStyle(
  color: string,
  y: number,
  opacity: number,
  radius: number | undefined,
  elevation: number,
  androidColor?: string,
): ViewStyle {
  if (isAndroid && !device.isBrowser) return {elevation, shadowColor: androidColor ?? color}
  return {
    shadowColor: color,
    shadowOffset: {width: 0, height: y},
    shadowOpacity: opacity,
    shadowRadius: radius ?? (device.isBrowser ? 4 : undefined),
  }
}
const ink = 'rgb(19, 37, 72)'
export const shadow = {
  overlayShadow: {...shadowStyle(ink, 0, 0.2, 30, 6), borderTopLeftRadius: 30, borderTopRightRadius: 30},
  buttonShadow: shadowStyle(ink, 2, 0.1, undefined, 6, 'rgba(19, 37, 72, 0.5)'),
  cardShadow: shadowStyle(ink, 2, 0.1, 3.5, 5, 'rgba(19, 37, 72, 0.5)'),
  socialIconShadow: shadowStyle('rgb(61, 61, 61)', 2, 0.2, undefined, 5),
} as const satisfies Record<string, ViewStyle>

/** Browsers have no native animation driver. */
export const nativeDriver = !device.isBrowser
