import {APP_TYPE} from '@/buildSettings'

/** In the names of white, black and the overlays, the number is an opacity in percent. */
export const colorTokens = {
  white: '#FFFFFF',
  white0: '#FFFFFF00',
  white20: '#FFFFFF33',
  white60: '#FFFFFF99',
  black: '#323740',
  black50: '#32374080',
  black60: '#32374099',
  black80: '#323740CC',
  blackOverlay40: '#00000066',
  blackOverlay70: '#323740B3',
  blackOverlay75: '#000000BF',
  darkOverlay80: '#202020CC',
  grey: '#8F96A4',
  grey50: '#727272',
  grey20: '#D0D3DA',
  grey15: '#DCDEE4',
  grey10: '#E7E9ED',
  grey5: '#F3F4F6',
  surfaceOverlay: '#EBEBEB',
  surfaceDisabled: '#AFAFAF',
  vakoRed: '#DA1C5C',
  vakoRed30: '#F2628E',
  vakoRed20: '#F8D2DE',
  vakoRed15: '#FFE3EC',
  vakoRed10: '#FBE8EF',
  vakoRed5: '#FDF4F7',
  vakoRedLight: '#FF4483',
  vakoBlue: '#83ADFF',
  vakoBlue10: '#83ADFF',
  vakoBlue15: '#6690E0',
  vakoBlue25: '#2E5DA9',
  vakoGreen: '#6DDEB8',
  vakoGreen20: '#007877',
  vakoGreen15: '#00A5A9',
  vakoGreen10: '#2CB5BA',
  vakoGreen5: '#DEF2F4',
  vakoOrange: '#FF855F',
  vakoOrange2: '#FFD6C3',
  vakoYellow: '#FFEEC9',
  vakoYellow2: '#FFDC91',
  brisaAppRed: '#963534',
  brisaAppRed5: '#FFEDEB',
  brisaAppRed10: '#FFDAD7',
  brisaAppRed15: '#E16E69',
  brisaAppRed20: '#822626',
  error: '#C13515',
  link: '#008CF1',
  greyBackground: '#F5F5F5',
  vakoMerchantPurple: '#6200EA',
  vakoMerchantPurple80: '#794BFF',
  vakoMerchantPurple50: '#966DEE',
  vakoMerchantPurple30: '#BEA2FA',
  vakoMerchantPurple10: '#E8E0FF',
  vakoMerchantPurple5: '#F8F2FF',
  apple: '#000000',
  facebook: '#1877F2',
  line: '#25CE6A',
  outline: '#E4E4E4',
} as const

export const colorsV1 = {
  primaryConsumerColor: '#DA1C5C',
  secondaryConsumerColor: '#2CB5BA',
  primarySupplierColor: '#2CB5BA',
  primaryMerchantColor: '#6200EA',
  secondarySupplierColor: '#007877',
  secondaryMerchantColor: '#2CB5BA',
  blue: '#2c5270',
  lightBlue: '#E7FCFF',
  red: '#ff5c6c',
  green: '#2894a1',
  limeGreen: '#2ECC71',
  hiredGreen: '#2CB5BA',
  darkGreen: '#52646b',
  topaz: '#2CB5BA',
  phoneGreen: '#676767',
  yellow: '#faac3e',
  vividPink: '#DA1C5C',
  lightVividPink: '#FFDEE8',
  orange: '#F28A20',
  vividOrange: '#FFAB0C',
  rateOrange: '#F28A20',
  lightVividOrange: '#FFF7E3',
  softRed: '#E6605F',
  lightSoftRed: '#FFDEDC',
  warningLightYellow: '#FFF9EA',
  warningYellow: '#EAA500',
  warningRed: '#EF343C',
  error: '#C13515',
  white: '#ffffff',
  paginationGrey: '#C4C4C4',
  snow: '#f2f2f2',
  pale: '#eeeeee',
  pale2: '#dedede',
  lightGrey: '#cdcdcd',
  greyA1: '#a1a1a1',
  greyF1: '#F1F1F1',
  greyf9: '#f9f9f9',
  greyText: '#767676',
  greyBackground: '#f5f5f5',
  charcoal: '#333333',
  black: '#000000',
  redishBG: '#FFEFF1',
  greenishBG: '#DBF4ED',
  veryLightGrey: '#E5E5E5',
  lightGreyBackground: '#f9f9f9',
  greyInputText: '#f5f5f5',
  greyBorder: '#dedede',
  lightGreyBorder: '#F0F0F0',
  borderGrey: '#F0F0F0',
  veryLightGreyBorder: '#D9D9D9',
  inputBorderGrey: '#D9D9D9',
  greyDisabledButton: '#CDCDCD',
  greySubText: '#767676',
  greyLinkLabel: '#8D9299',
  midGrey: '#8D9299',
  greyBodyText: '#222222',
  inkBlack: '#222222',
  greyDisabledText: 'rgba(0,0,0,0.9)',
  greyIcon: '#DADADA',
  shuttleGrey: '#565D67',
  darkGrey: '#565D67',
  lightCyan: '#DAFFF8',
  squash: '#f39c12',
  darkGreyBlue: '#34495e',
  darkGreyBlueTwo: '#2c3e50',
  paleGrey: '#ecf0f1',
  bluish: '#2980b9',
  statusBlue: '#2C5270',
  facebook: '#1877F2',
  focusShadow: '0px 0px 2px 2px rgba(73, 143, 225, 0.5),',
  brandRed: '#F37978',
  brandGreen: '#6DBDC0',
  brandYellow: '#F3BE59',
  darkBlue: '#4F5088',
  notificationUnread: '#FFEFEE',
  chatMessageRed: '#E3658A',
  summerSky: '#3498DB',
  outline: '#E4E4E4',
  surfaceBlack: '#3D3D3D',
  disabled: '#AFAFAF',
  surfaceGrey: '#727272',
  surfaceOverlay: '#EBEBEB',
} as const

/** For the oldest screens, which use older shades of two colours. */
export const legacyColors = {...colorsV1, primaryConsumerColor: '#e54a5d', facebook: '#3b5998'} as const

export interface Palette {
  main: string
  5: string
  10: string
  15: string
  20: string
}

const c = colorTokens
const palettes: Record<string, Palette> = {
  consumer: {main: c.vakoRed, 5: c.vakoRed5, 10: c.vakoRed10, 15: c.vakoRed10, 20: c.vakoRed20},
  supplier: {main: c.vakoGreen10, 5: c.vakoGreen5, 10: c.vakoGreen10, 15: c.vakoGreen15, 20: c.vakoGreen20},
  merchant: {main: '#6200EA', 5: '#F0E6FD', 10: '#D7C1FA', 15: '#BC96F8', 20: '#A069F6'},
  tavo: {main: c.brisaAppRed, 5: c.brisaAppRed5, 10: c.brisaAppRed10, 15: c.brisaAppRed15, 20: c.brisaAppRed20},
}

/** The app's colours: `main` for accents, 5 for light backgrounds, 10 to 20 mostly for borders, icons and links. */
export const appColors = palettes[APP_TYPE] ?? palettes.consumer!
/** The same colour, but undefined in a build whose `APP_TYPE` has no palette. */
export const primaryColor = palettes[APP_TYPE]?.main as string

export interface GradientRecord {
  colors: readonly [string, string, ...string[]]
  angle?: number
  locations?: readonly [number, number, ...number[]]
}

const gradients = {
  gradientVako: {colors: ['#DA1C5C', '#FA6782'], angle: 89.63},
  gradientVakoLight: {colors: ['#FF4483', '#FF5A5A'], angle: 87.29, locations: [0.4774, 1]},
  gradient1: {colors: ['#DA1C5C', '#FFCBB2'], angle: 26.56},
  gradient2: {colors: ['#9FBFFF', '#F8DAEB'], angle: 53.22},
  gradient3: {colors: ['#DA1C5C', '#F8DAEB'], angle: 59.25},
  gradient4: {colors: ['#F6F0E3', '#85B5A5'], angle: 59.25},
  gradient5: {colors: ['#FFCBB2', '#F6F0E3'], angle: 59.25},
  gradient6: {colors: ['#85B5A5', '#9FBFFF'], angle: 59.25},
  gradient7: {colors: ['#C64D4C', '#EF6E46'], angle: 59.25},
  gradient8: {colors: ['#009597', '#2CB5BA'], angle: 59.25},
  thumbnailGradient: {colors: ['rgba(0, 0, 0, 0.5)', 'transparent'], angle: 225, locations: [0, 0.5]},
  cardOverlayGradient: {colors: ['rgba(0, 0, 0, 0.5)', 'transparent'], angle: 134, locations: [0, 0.5]},
  disabledGradient: {colors: ['#DCDEE4', '#DCDEE4']},
  /** Darkens the bottom of a picture, behind white icons. */
  pictureShade: {colors: ['rgba(0, 0, 0, 0.3)', 'transparent'], angle: 0, locations: [0, 0.15]},
  /** Fades to white at the bottom, over content that continues there. */
  whiteFade: {colors: ['#FFFFFF00', '#FFFFFF'], angle: 180, locations: [0, 0.99]},
} satisfies Record<string, GradientRecord>

export type GradientName = keyof typeof gradients
export const gradientColor: Readonly<Record<GradientName, GradientRecord>> = gradients

export function randomizeGradientColor(): GradientRecord {
  const choices = ['gradient1', 'gradient2', 'gradient3', 'gradient4', 'gradient5', 'gradient6'] as const
  return gradientColor[choices[Math.floor(Math.random() * choices.length)]!]
}

/** Shades of teal, the colour of this app, from dark to light. */
export const PrimaryColor = {
  900: '#004D48',
  800: '#006867',
  700: '#007877',
  600: '#008889',
  500: '#009597',
  400: '#00A5A9',
  300: '#2CB5BA',
  200: '#74CACF',
  100: '#ADDEE2',
  50: '#DEF2F4',
} as const

export const skeletonDefaultProps = {backgroundColor: '#DBDBDB'} as const

/** Backdrop of dialogs, sheets and loading indicators. */
export const DIM_COLOR = 'rgba(58, 67, 85, 0.8)'
