import type {ViewStyle} from 'react-native'
import {device} from '@/platform/device'
import {colorTokens} from './colors'

export const WIDTH = device.width
export const HEIGHT = device.height
export const isAndroid = device.os === 'android'

const {statusBarHeight, safeAreaBottom} = device
/** Any iPhone with a home indicator, not only that model. */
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

interface Shadow {
  color: string
  androidColor?: string
  /** How far the shadow is moved down. */
  y: number
  opacity: number
  radius?: number
  elevation: number
}

/** Android phones draw a shadow from `elevation`, iPhones and browsers from the other properties. */
function shadowStyle({color, androidColor = color, y, opacity, radius, elevation}: Shadow): ViewStyle {
  if (isAndroid && !device.isBrowser) return {elevation, shadowColor: androidColor}
  return {
    shadowColor: color,
    shadowOffset: {width: 0, height: y},
    shadowOpacity: opacity,
    // iPhones have a default radius, browsers have none.
    shadowRadius: radius ?? (device.isBrowser ? 4 : undefined),
  }
}
const ink = 'rgb(19, 37, 72)'
const paleInk = 'rgba(19, 37, 72, 0.5)'
export const shadow = {
  overlayShadow: {
    ...shadowStyle({color: ink, y: 0, opacity: 0.2, radius: 30, elevation: 6}),
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
  },
  buttonShadow: shadowStyle({color: ink, androidColor: paleInk, y: 2, opacity: 0.1, elevation: 6}),
  cardShadow: shadowStyle({color: ink, androidColor: paleInk, y: 2, opacity: 0.1, radius: 3.5, elevation: 5}),
  socialIconShadow: shadowStyle({color: 'rgb(61, 61, 61)', y: 2, opacity: 0.2, elevation: 5}),
} as const satisfies Record<string, ViewStyle>

/** Browsers have no native animation driver. */
export const nativeDriver = !device.isBrowser
