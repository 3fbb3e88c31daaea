import type {TextStyle} from 'react-native'
import {device} from '@/platform/device'
import {colorsV1, colorTokens} from './colors'
import {isAndroid} from './metrics'

/** Latin fonts come first: in a Chinese font, the apostrophe of "you’ll" is as wide as a Chinese character. */
const browserFont = [
  '-apple-system',
  'BlinkMacSystemFont',
  '"Segoe UI"',
  'Roboto',
  '"Noto Sans"',
  '"Helvetica Neue"',
  'Arial',
  '"PingFang HK"',
  '"Noto Sans TC"',
  '"Noto Sans HK"',
  '"Noto Sans CJK HK"',
  '"Microsoft JhengHei"',
  'sans-serif',
].join(', ')

export const commonStyles = {
  fontFamily: device.isBrowser ? browserFont : isAndroid ? 'Noto_Sans_TC' : 'PingFang HK',
  color: colorTokens.black,
  // Without the font's own padding the line height is exact.
  ...(device.isBrowser ? {} : {includeFontPadding: false}),
} satisfies TextStyle

type Weight = TextStyle['fontWeight']
const type = (fontSize: number, lineHeight: number, fontWeight?: Weight) =>
  ({...commonStyles, fontSize, lineHeight, ...(fontWeight ? {fontWeight} : {})}) satisfies TextStyle

export const typography = {
  HeadlineS: type(32, 40, '600'),
  Title1: type(28, 36, '600'),
  Title2: type(21, 28, '600'),
  Large: type(18, 24, '600'),
  BodyTitle: type(15, 20, '600'),
  BodyLight: type(15, 22),
  BodyRegular: type(15, 22, '500'),
  BodyBold: type(15, 22, '600'),
  SmallLight: type(13, 18),
  Small: type(13, 18, '600'),
  Tiny: type(12, 16, '500'),
  Micro: type(10, 12, '600'),
  Overline: type(8, 10),
}

/** Phones use their default font. Browsers need `browserFont`, since their default does not suit Chinese. */
const typeV1 = (fontSize: number, lineHeight: number, fontWeight?: Weight) =>
  ({
    ...(device.isBrowser ? {fontFamily: browserFont} : {}),
    color: colorsV1.surfaceBlack,
    fontSize,
    lineHeight,
    ...(fontWeight ? {fontWeight} : {}),
  }) satisfies TextStyle

export const typographyV1 = {
  LargestTitle: typeV1(32, 44),
  LargeTitle: typeV1(24, 32),
  MainTitle: typeV1(18, 24),
  PriceLabel: typeV1(20, 24),
  Title: typeV1(16, 24),
  MainLabel: typeV1(14, 20),
  Description: typeV1(12, 16),
  SmallLabel: typeV1(12, 20),
  SmallestLabel: typeV1(10, 16),
  Label: typeV1(14, 16),
  MinLabel: typeV1(8, 16),
  Headline1: typeV1(34, 52, '600'),
  Headline2: typeV1(24, 36, '600'),
  Headline3: typeV1(20, 28, '600'),
  Headline4: typeV1(16, 24, '600'),
  Subtitle1: typeV1(16, 24),
  Subtitle2: typeV1(14, 20, 'bold'),
  Body1: typeV1(16, 24),
  Body2: typeV1(14, 20),
  Button: typeV1(14, 20, 'bold'),
  Caption: typeV1(12, 16),
  Overline: typeV1(10, 16, 'bold'),
}
