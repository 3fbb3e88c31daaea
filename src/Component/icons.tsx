import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {APP_TYPE} from '@/buildSettings'
import {Circle, Defs, G, LinearGradient, Path, Stop, Svg} from '@/platform/svg'
import {colorTokens} from './tokens'

/**
 * The app's icons. Most of them have one colour and are drawn on a grid of 24, with lines 2 wide (2.5 for the chevrons)
 * and round ends. They are decorative: the label of their control says what they mean.
 */

export interface IconProps {
  width?: number
  height?: number
  color?: string
  style?: StyleProp<ViewStyle>
}
export type Icon = (props: IconProps) => ReactNode

interface IconSettings {
  /** Width and height of the grid on which the shapes are drawn. */
  box?: number
  /** Default width and height of the icon. */
  size?: number
  /** Default colour. */
  color?: string
}

function icon(
  shapes: (color: string) => ReactNode,
  {box = 24, size = box, color: defaultColor = colorTokens.black}: IconSettings = {},
): Icon {
  return function SVGIcon({width = size, height = size, color = defaultColor, style}) {
    const drawing = (
      <Svg width={width} height={height} viewBox={`0 0 ${box} ${box}`} fill="none">
        {shapes(color)}
      </Svg>
    )
    return style ? <View style={style}>{drawing}</View> : drawing
  }
}
const lines = (path: string, strokeWidth = 2, settings?: IconSettings) =>
  icon(
    color => <Path d={path} stroke={color} strokeWidth={strokeWidth} strokeLinecap="round" strokeLinejoin="round" />,
    settings,
  )
const solid = (path: string, settings?: IconSettings) =>
  icon(color => <Path d={path} fill={color} fillRule="evenodd" clipRule="evenodd" />, settings)

const disc = 'M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Z'
const ring = 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18Z'

// Directions
export const CrossSVGIcon = lines('M7.03 16.97 16.97 7.03M7.03 7.03l9.94 9.94', 2.376)
export const LeftSVGIcon = lines('M15 5l-7 7 7 7', 2.5)
export const RightSVGIcon = lines('M9 19l7-7-7-7', 2.5)
export const UpSVGIcon = lines('M19 16l-7-7-7 7', 2.5)
export const DownSVGIcon = lines('M5 8l7 7 7-7', 2.5)
export const RefreshSVGIcon = lines('M20 5v5h-5M4 19v-5h5M5.6 9.5A7 7 0 0 1 18 8l2 2M4 14l2 2a7 7 0 0 0 12.4-1.5')

// Actions
export const PlusSVGIcon = lines('M12 5v14M5 12h14')
export const MinusSVGIcon = lines('M5 12h14')
export const TickSVGIcon = lines('M5 12.5l4.5 4.5L19 7.5', 2.5)
export const SearchSVGIcon = lines('M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14ZM16.2 16.2 20.5 20.5')
export const FilterSVGIcon = lines(
  'M4 7h9M17 7h3M4 17h3M11 17h9M15 5a2 2 0 1 0 0 4 2 2 0 0 0 0-4ZM9 15a2 2 0 1 0 0 4 2 2 0 0 0 0-4Z',
)
export const SortSVGIcon = lines('M4 7h16M7 12h10M10 17h4')
export const PencilSVGIcon = lines(
  'M4 20l1-4.5L16.5 4a2.1 2.1 0 0 1 3 0l.5.5a2.1 2.1 0 0 1 0 3L8.5 19 4 20ZM14 6.5l3.5 3.5',
)
export const DeleteSVGIcon = lines('M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v5M14 11v5')
export const CopySVGIcon = lines('M9 9h11v11H9ZM5 15H4V4h11v1')
export const ShareSVGIcon = lines('M12 15V3M7.5 7.5 12 3l4.5 4.5M6 12H5v8h14v-8h-1')
export const UploadSVGIcon = lines('M12 16V5M7.5 9 12 4.5 16.5 9M4 16v4h16v-4')
export const AttachSVGIcon = lines(
  'M19.5 11.5l-7.8 7.8a4.6 4.6 0 0 1-6.5-6.5l8.3-8.3a3 3 0 0 1 4.3 4.3l-8 8a1.5 1.5 0 0 1-2.2-2.1l7.2-7.2',
)
export const SendSVGIcon = lines('M21 3 10.5 13.5M21 3l-6.5 18-4-7.5L3 9.5 21 3Z')
export const MoreSVGIcon = solid(
  'M12 3.5a2 2 0 1 0 0 4 2 2 0 0 0 0-4Zm0 6.5a2 2 0 1 0 0 4 2 2 0 0 0 0-4Zm0 6.5a2 2 0 1 0 0 4 2 2 0 0 0 0-4Z',
)
export const DragSVGIcon = lines('M9 6h.01M15 6h.01M9 12h.01M15 12h.01M9 18h.01M15 18h.01', 3)
export const AIPencilSVGIcon = lines(
  'M3.5 20.5l1-4L14 7l3 3-9.5 9.5-4 1ZM12 9l3 3M18 2.5l.9 2.1 2.1.9-2.1.9-.9 2.1-.9-2.1-2.1-.9 2.1-.9Z',
)
export const UndoSVGIcon = lines('M8 4.5 4 8.5l4 4M4 8.5h10a5.5 5.5 0 0 1 0 11H8')
export const RedoSVGIcon = lines('M16 4.5l4 4-4 4M20 8.5H10a5.5 5.5 0 0 0 0 11h6')
export const BoldSVGIcon = lines('M7 4.5h6a3.7 3.7 0 0 1 0 7.5H7ZM7 12h7a3.8 3.8 0 0 1 0 7.5H7Z', 2.5)
export const UnderlineSVGIcon = lines('M7 4v7a5 5 0 0 0 10 0V4M5.5 20.5h13')
export const StrikethroughSVGIcon = lines(
  'M17 7c-.6-1.8-2.5-3-5-3-2.8 0-4.8 1.4-4.8 3.6 0 1.6 1 2.7 2.8 3.4M4 12h16M6.8 16.5c.5 2.1 2.5 3.5 5.3 3.5 2.9 0 5-1.5 5-3.8 0-.9-.3-1.6-.9-2.2',
)
export const NumberedListSVGIcon = lines(
  'M10 6h10M10 12h10M10 18h10M4 4.5l1.3-.8V8M3.8 16.2c.3-.9 2.4-1 2.4.3 0 1.1-2.4 1.9-2.4 3.2h2.5',
)
export const RotateSVGIcon = lines('M8 8h8v12H8ZM4 12V9a5 5 0 0 1 5-5h2M9 2l2.2 2L9 6')

// Symbols
export const SuccessSVGIcon = solid(
  'M24 2a22 22 0 1 0 0 44 22 22 0 0 0 0-44Zm11.2 16.2-13.4 13.6a2.2 2.2 0 0 1-3.1 0l-6-6.1a2.2 2.2 0 1 1 3.1-3.1l4.5 4.5 11.8-12a2.2 2.2 0 1 1 3.1 3.1Z',
  {box: 48, color: '#2CB5BA'},
)
export const CheckCircleSVGIcon = solid(
  `${disc}m5.2 7.6-6 6.4a1.2 1.2 0 0 1-1.7 0l-2.8-2.8a1.2 1.2 0 1 1 1.7-1.7l1.9 1.9 5.2-5.4a1.2 1.2 0 1 1 1.7 1.6Z`,
)
export const ErrorSVGIcon = solid(
  `${disc}m0 4.6c.7 0 1.2.5 1.2 1.2v4.8a1.2 1.2 0 0 1-2.4 0V7.8c0-.7.5-1.2 1.2-1.2Zm0 8a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.8Z`,
)
export const CrossCircleSVGIcon = lines(`${ring}M9 9l6 6M15 9l-6 6`, 1.8)
export const ClearSVGIcon = solid(
  `${disc}m3.9 7.8L13.7 12l2.2 2.2a1.2 1.2 0 0 1-1.7 1.7L12 13.7l-2.2 2.2a1.2 1.2 0 0 1-1.7-1.7l2.2-2.2-2.2-2.2a1.2 1.2 0 0 1 1.7-1.7l2.2 2.2 2.2-2.2a1.2 1.2 0 0 1 1.7 1.7Z`,
)
/** A filled icon for dialogs. Its colour depends on `APP_TYPE`. */
export const InfoSVGIcon = icon(
  color => (
    <G>
      <Defs>
        <LinearGradient id="info-consumer" gradientUnits="userSpaceOnUse" x1="24" y1="46" x2="48.48" y2="45.844">
          <Stop offset="0" stopColor="#DA1C5C" />
          <Stop offset="1" stopColor="#FA6782" />
        </LinearGradient>
        <LinearGradient id="info-tavo" gradientUnits="userSpaceOnUse" x1="24" y1="46" x2="59.583" y2="24.827">
          <Stop offset="0" stopColor="#C64D4C" />
          <Stop offset="1" stopColor="#EF6E46" stopOpacity={0.72} />
        </LinearGradient>
      </Defs>
      <Path
        fill={color}
        fillRule="evenodd"
        clipRule="evenodd"
        d="M24 2a22 22 0 1 0 0 44 22 22 0 0 0 0-44Zm0 10a2 2 0 1 1 0 4 2 2 0 0 1 0-4Zm0 8c.83 0 1.5.67 1.5 1.5v11a1.5 1.5 0 0 1-3 0v-11c0-.83.67-1.5 1.5-1.5Z"
      />
    </G>
  ),
  {
    box: 48,
    color: APP_TYPE === 'supplier' ? '#2CB5BA' : APP_TYPE === 'tavo' ? 'url(#info-tavo)' : 'url(#info-consumer)',
  },
)
export const InfoCircleSVGIcon = lines(`${ring}M12 11v5.2M12 7.7v.1`)
export const QuestionSVGIcon = lines(`${ring}M9.4 9.4a2.7 2.7 0 1 1 3.9 2.5c-.9.4-1.3 1-1.3 1.9M12 16.7v.1`)
export const AlertSVGIcon = lines('M24 6 4.5 41h39L24 6ZM24 19v10M24 35v.1', 4, {box: 48, color: '#DA1C5C'})
export const EyeSVGIcon = lines(
  'M2.5 12S6 5.5 12 5.5 21.5 12 21.5 12 18 18.5 12 18.5 2.5 12 2.5 12ZM12 9.3a2.7 2.7 0 1 0 0 5.4 2.7 2.7 0 0 0 0-5.4Z',
)
export const EyeOffSVGIcon = lines(
  'M4 4l16 16M9.8 5.8A9 9 0 0 1 12 5.5c6 0 9.5 6.5 9.5 6.5a17 17 0 0 1-2.7 3.4M6.3 7.5A16.5 16.5 0 0 0 2.5 12S6 18.5 12 18.5a9.5 9.5 0 0 0 4.2-1M10 10.2a2.7 2.7 0 0 0 3.8 3.7',
)
export const ClockSVGIcon = lines(`${ring}M12 7v5l3.5 2`)
export const TimerSVGIcon = lines('M12 6a7.5 7.5 0 1 0 0 15 7.5 7.5 0 0 0 0-15ZM12 9.5v4l2.5 1.5M9.5 2.5h5')
export const IdeaSVGIcon = lines(
  'M9 17.5h6M10 21h4M12 3a6 6 0 0 0-3.5 10.9c.5.4.5 1 .5 1.6h6c0-.6 0-1.2.5-1.6A6 6 0 0 0 12 3Z',
)
export const HeartSVGIcon = lines('M12 20S3.5 15 3.5 9A4.5 4.5 0 0 1 12 7a4.5 4.5 0 0 1 8.5 2c0 6-8.5 11-8.5 11Z')
export const HeartFilledSVGIcon = solid(
  'M12 21S2.5 15.5 2.5 9A5.5 5.5 0 0 1 12 5.6 5.5 5.5 0 0 1 21.5 9c0 6.5-9.5 12-9.5 12Z',
)
const star = 'M12 2.8l2.85 5.8 6.4.93-4.63 4.5 1.1 6.37L12 17.4l-5.72 3 1.1-6.37-4.63-4.5 6.4-.93Z'
export const StarFilledSVGIcon = solid(star)
export const BadgeSVGIcon = lines('M12 3a6 6 0 1 0 0 12 6 6 0 0 0 0-12ZM8.5 14 7 21l5-2.5L17 21l-1.5-7')
export const StampSVGIcon = lines(
  'M5 21h14M5 17.5V15a2 2 0 0 1 2-2h3c0-3-1.5-3.5-1.5-6a3.5 3.5 0 0 1 7 0c0 2.5-1.5 3-1.5 6h3a2 2 0 0 1 2 2v2.5Z',
)
export const GavelSVGIcon = lines('M9 8l5-5 5 5-5 5ZM11.5 10.5 4 18M13 21h8M7 10l5 5M14 3l5 5')
export const FlagSVGIcon = lines('M6 21.5V3.5M6 4.5h12.5l-3 4.5 3 4.5H6')

// Things
export const TelephoneSVGIcon = solid(
  'M7.2 2.6c.6-.2 1.2.1 1.5.7l1.7 3.8c.2.5.1 1-.3 1.4L8.4 10.1a13 13 0 0 0 5.5 5.5l1.6-1.7c.4-.4.9-.5 1.4-.3l3.8 1.7c.6.3.9.9.7 1.5l-.9 3.3c-.2.7-.8 1.1-1.5 1.1C10.2 21.2 2.8 13.8 2.8 5c0-.7.5-1.3 1.1-1.5l3.3-.9Z',
)
export const InboxSVGIcon = lines(
  'M5 5h14a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2ZM3.5 7l8.5 6.5L20.5 7',
  2.2,
)
export const BubbleSVGIcon = lines('M4 4.5h16v12h-8L7 20.5v-4H4Z')
export const MessagesSVGIcon = lines('M4 4.5h16v12h-8L7 20.5v-4H4ZM8 9h8M8 12.5h5')
export const ProfileSVGIcon = lines('M12 4a4 4 0 1 0 0 8 4 4 0 0 0 0-8ZM4.5 20.5c.5-4 3.5-6 7.5-6s7 2 7.5 6')
export const OrderSVGIcon = lines('M5 3.5h14v17l-2.3-1.5-2.4 1.5-2.3-1.5-2.3 1.5-2.4-1.5L5 20.5ZM9 8.5h6M9 12.5h6')
export const DocumentSVGIcon = lines('M6 3h8l4.5 4.5V21H6ZM13.5 3v5h5M9.5 12.5h5.5M9.5 16.5h5.5')
export const ListRoundSVGIcon = lines('M9 6h11M9 12h11M9 18h11M4.5 6v.1M4.5 12v.1M4.5 18v.1', 2.5)
export const CalendarSVGIcon = lines('M4 5.5h16v15H4ZM4 10h16M8.5 3v4M15.5 3v4')
export const PinSVGIcon = lines(
  'M12 21.5S5 15 5 9.5a7 7 0 0 1 14 0c0 5.5-7 12-7 12ZM12 7a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5Z',
)
export const CameraSVGIcon = lines('M3 7.5h4.5L9 5h6l1.5 2.5H21v12H3ZM12 9.7a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7Z')
export const PictureSVGIcon = lines('M3.5 4.5h17v15h-17ZM4 17l5-5 3.5 3.5L15 13l5 4.5M15.5 8.5v.1')
export const PlaySVGIcon = solid(`${disc}m-2.3 5.9c0-.8.9-1.3 1.6-.9l6 4.1c.6.4.6 1.3 0 1.7l-6 4.1c-.7.5-1.6 0-1.6-.8Z`)
export const PauseSVGIcon = solid(
  `${disc}M9.5 7.5c.8 0 1.3.5 1.3 1.2v6.6a1.3 1.3 0 0 1-2.6 0V8.7c0-.7.5-1.2 1.3-1.2Zm5 0c.8 0 1.3.5 1.3 1.2v6.6a1.3 1.3 0 0 1-2.6 0V8.7c0-.7.5-1.2 1.3-1.2Z`,
)
export const MicrophoneSVGIcon = lines(
  'M12 3a3 3 0 0 0-3 3v5.5a3 3 0 0 0 6 0V6a3 3 0 0 0-3-3ZM5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v3',
)
export const KeyboardSVGIcon = lines('M3 6h18v12H3ZM7 10v.1M12 10v.1M17 10v.1M8 14.5h8')
export const QrCodeSVGIcon = lines(
  'M4 4h6v6H4ZM14 4h6v6h-6ZM4 14h6v6H4ZM14 14h2.5v2.5M20 14v.1M20 17.5V20h-3.5M14 20v.1',
)
export const DollarSVGIcon = lines(
  `${ring}M14.8 9.2c-.4-1-1.5-1.5-2.8-1.5-1.6 0-2.8.8-2.8 2.1 0 2.9 5.7 1.4 5.7 4.3 0 1.4-1.3 2.2-2.9 2.2-1.4 0-2.6-.6-3-1.7M12 6v12`,
  1.8,
)
export const CardSVGIcon = lines('M3 5.5h18v13H3ZM3 10h18M7 14.5h3.5')
export const BankSVGIcon = lines('M4 9.5 12 4l8 5.5ZM4 20h16M6.5 12.5V17M12 12.5V17M17.5 12.5V17')
export const GlobeSVGIcon = lines(
  `${ring}M3.5 12h17M12 3c2.5 2.5 3.5 5.5 3.5 9s-1 6.5-3.5 9c-2.5-2.5-3.5-5.5-3.5-9S9.5 5.5 12 3Z`,
)
export const TagSVGIcon = lines('M4 4h8l8.5 8.5-8 8L4 12ZM8.5 8.5v.1')
export const BookmarkSVGIcon = lines('M6 4h12v16.5l-6-4.5-6 4.5Z')
export const BookmarkFilledSVGIcon = solid(
  'M6 3h12a1 1 0 0 1 1 1v16.5a1 1 0 0 1-1.6.8L12 17.2l-5.4 4.1A1 1 0 0 1 5 20.5V4a1 1 0 0 1 1-1Z',
)

// Logos of other companies
interface TwoColors extends IconProps {
  subColor?: string
}

const facebookMark =
  'M24 12.07C24 5.44 18.63.07 12 .07S0 5.44 0 12.07c0 5.99 4.39 10.96 10.13 11.86v-8.39H7.08v-3.47h3.05V9.43c0-3 1.79-4.67 4.53-4.67 1.31 0 2.69.24 2.69.24v2.95h-1.52c-1.49 0-1.95.93-1.95 1.87v2.25h3.32l-.53 3.47h-2.79v8.39C19.61 23.03 24 18.06 24 12.07Z'
export function FacebookSVGIcon({
  width = 24,
  height = 24,
  color = '#1877F2',
  subColor = colorTokens.white,
  style,
}: TwoColors) {
  const drawing = (
    <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
      <Circle cx={12} cy={12} r={11.9} fill={subColor} />
      <Path d={facebookMark} fill={color} />
    </Svg>
  )
  return style ? <View style={style}>{drawing}</View> : drawing
}
export const AppleSVGIcon = solid(
  'M12.15 6.9c-.95 0-2.42-1.08-3.96-1.04-2.04.03-3.91 1.18-4.96 3.01-2.12 3.68-.55 9.1 1.52 12.09 1.01 1.45 2.21 3.09 3.79 3.04 1.52-.07 2.09-.99 3.94-.99 1.83 0 2.35.99 3.96.95 1.64-.03 2.68-1.48 3.68-2.95 1.15-1.69 1.63-3.32 1.66-3.41-.04-.01-3.18-1.22-3.22-4.86-.03-3.04 2.48-4.49 2.6-4.56-1.43-2.09-3.62-2.32-4.39-2.38-2-.16-3.68 1.09-4.62 1.09ZM15.53 3.83C16.37 2.82 16.93 1.4 16.77 0c-1.2.05-2.66.8-3.53 1.82-.78.9-1.45 2.34-1.27 3.71 1.34.1 2.71-.69 3.56-1.7',
)
export const GoogleSVGIcon = icon(
  () => (
    <G>
      <Path
        fill="#EA4335"
        d="M24 9.5c3.54 0 6.71 1.22 9.21 3.6l6.85-6.85C35.9 2.38 30.47 0 24 0 14.62 0 6.51 5.38 2.56 13.22l7.98 6.19C12.43 13.72 17.74 9.5 24 9.5Z"
      />
      <Path
        fill="#4285F4"
        d="M46.98 24.55c0-1.57-.15-3.09-.38-4.55H24v9.02h12.94c-.58 2.96-2.26 5.48-4.78 7.18l7.73 6c4.51-4.18 7.09-10.36 7.09-17.65Z"
      />
      <Path
        fill="#FBBC05"
        d="M10.53 28.59A14.5 14.5 0 0 1 9.77 24c0-1.6.27-3.14.76-4.59l-7.98-6.19A24 24 0 0 0 0 24c0 3.88.92 7.54 2.56 10.78l7.97-6.19Z"
      />
      <Path
        fill="#34A853"
        d="M24 48c6.48 0 11.93-2.13 15.89-5.81l-7.73-6c-2.15 1.45-4.92 2.3-8.16 2.3-6.26 0-11.57-4.22-13.47-9.91l-7.98 6.19C6.51 42.62 14.62 48 24 48Z"
      />
    </G>
  ),
  {box: 48, size: 24},
)
export function LineSVGIcon({
  width = 24,
  height = 24,
  color = colorTokens.line,
  subColor = colorTokens.white,
  style,
}: TwoColors) {
  const drawing = (
    <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
      <Circle cx={12} cy={12} r={12} fill={color} />
      <Path
        d="M12 4.8c-4.5 0-8 2.8-8 6.3 0 3.1 2.8 5.7 6.6 6.2.7.1.9.5.8 1.1l-.1 1c0 .4.3.6.7.4 2.5-1.3 8-4.8 8-8.7 0-3.5-3.5-6.3-8-6.3Z"
        fill={subColor}
      />
      <Path
        d="M7 9.2v3.6h1.7M10.2 9.2v3.6M11.9 12.8V9.2l2 3.6V9.2M17.4 9.2h-1.9v3.6h1.9M15.5 11h1.7"
        stroke={color}
        strokeWidth={0.9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
  return style ? <View style={style}>{drawing}</View> : drawing
}
export const InstagramSVGIcon = lines(
  'M8 3h8a5 5 0 0 1 5 5v8a5 5 0 0 1-5 5H8a5 5 0 0 1-5-5V8a5 5 0 0 1 5-5ZM12 8a4 4 0 1 0 0 8 4 4 0 0 0 0-8ZM17 7v.1',
)
export const LinkedInSVGIcon = solid(
  'M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2Zm1 7v8h2.6v-8Zm1.3-4.1a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3ZM10.6 10v8h2.6v-4.2c0-1.1.5-1.7 1.4-1.7s1.3.6 1.3 1.7V18h2.6v-4.7c0-2.3-1.2-3.5-2.9-3.5-1.1 0-1.9.5-2.4 1.2v-1Z',
)
export const WhatsAppSVGIcon = icon(color => (
  <G>
    <Path
      d="M3.2 20.8l1.3-4.6A8.9 8.9 0 1 1 7.9 19.6L3.2 20.8Z"
      stroke={color}
      strokeWidth={1.8}
      strokeLinejoin="round"
    />
    <Path
      d="M9.3 7.5c.3 0 .5.1.6.4l.7 1.6c.1.3 0 .5-.2.7l-.6.7a6.5 6.5 0 0 0 3.2 2.9l.8-.9c.2-.2.4-.3.7-.2l1.7.8c.3.1.4.3.4.6 0 1.2-1 2.3-2.3 2.3-3.5 0-7-3.5-7-6.5 0-1.3 1-2.4 2-2.4Z"
      fill={color}
    />
  </G>
))
