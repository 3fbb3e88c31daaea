import type {ReactNode} from 'react'
import {Circle, Ellipse, G, Path, Rect, Svg} from '@/platform/svg'
import {colorTokens, PrimaryColor as teal} from '../tokens'

/**
 * The app's logo and illustrations: flat shapes in shades of teal with warm accents, above a soft shadow. The V of the
 * logo is a tick mark, for a job well done.
 */

interface PictureProps {
  width?: number
  height?: number
}

const warm = {sun: colorTokens.vakoYellow2, coral: colorTokens.vakoOrange, rose: colorTokens.vakoRed20}
const white = colorTokens.white

const picture = (drawing: ReactNode) =>
  function Picture({width = 120, height = 120}: PictureProps) {
    return (
      <Svg width={width} height={height} viewBox="0 0 120 120" fill="none">
        <Ellipse cx={60} cy={109} rx={36} ry={4} fill={colorTokens.grey10} />
        {drawing}
      </Svg>
    )
  }

const LOGO_RATIO = 218 / 100

/** The app's name as a logo. */
export function LogoPicture({
  color = teal[300],
  width = 182,
  height = width / LOGO_RATIO,
}: PictureProps & {color?: string}) {
  return (
    <Svg width={width} height={height} viewBox="0 0 218 100" fill="none">
      <Path
        d="M13 38 33 78 63 15M92 40a19 19 0 1 0 0 38 19 19 0 0 0 0-38ZM111 40v38M133 15v63M159 40l-25 22M143 55l18 23M188 40a19 19 0 1 0 0 38 19 19 0 0 0 0-38Z"
        stroke={color}
        strokeWidth={14}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

/** The logo reduced to its V, for small sizes. */
export const LogoMark = ({width = 24, height = 24}: PictureProps) => (
  <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
    <Rect width={24} height={24} rx={7} fill={teal[300]} />
    <Path d="M5.8 11.5 10.3 18 18 6" stroke={white} strokeWidth={3.2} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
)

/** Fills a square. The caller clips it to a circle or rounded corners. */
export const DefaultAvatar = ({size = 88}: {size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 88 88" fill="none">
    <Rect width={88} height={88} fill={teal[50]} />
    <Circle cx={44} cy={35} r={15} fill={teal[200]} />
    <Path d="M14 88c0-19 12-31 30-31s30 12 30 31Z" fill={teal[200]} />
  </Svg>
)

export const MedalPicture = picture(
  <G>
    <Path d="M40 12h18l10 34H50Z" fill={teal[300]} />
    <Path d="M80 12H62L52 46h18Z" fill={teal[100]} />
    <Circle cx={60} cy={70} r={33} fill={warm.sun} />
    <Circle cx={60} cy={70} r={25} fill={white} />
    <Path d="M49 70.5 57.5 79 72 62" stroke={teal[300]} strokeWidth={7} strokeLinecap="round" strokeLinejoin="round" />
    <Path d="M20 50v8M16 54h8M100 38v8M96 42h8" stroke={warm.coral} strokeWidth={2.5} strokeLinecap="round" />
  </G>,
)

export const BusinessPicture = picture(
  <G>
    <Rect x={22} y={50} width={76} height={54} rx={6} fill={teal[50]} />
    <Path d="M26 22h68l10 26H16Z" fill={teal[300]} />
    <Path d="M43 22h17v26H38ZM77 22h17l10 26H82Z" fill={white} fillOpacity={0.85} />
    <Path d="M16 48a11 11 0 0 0 22 0 11 11 0 0 0 22 0 11 11 0 0 0 22 0 11 11 0 0 0 22 0Z" fill={teal[400]} />
    <Rect x={32} y={70} width={22} height={34} rx={3} fill={teal[200]} />
    <Circle cx={49} cy={88} r={1.8} fill={white} />
    <Rect x={63} y={70} width={26} height={18} rx={3} fill={white} />
    <Path d="M67 83l6-5 4 3 7-7" stroke={warm.coral} strokeWidth={2.5} strokeLinecap="round" strokeLinejoin="round" />
  </G>,
)

/** For an empty list of quotes, orders or messages. */
export const EmptyQuotesPicture = picture(
  <G>
    <Rect x={30} y={16} width={56} height={76} rx={8} fill={teal[50]} />
    <Rect x={40} y={30} width={24} height={5} rx={2.5} fill={teal[200]} />
    <Rect x={40} y={42} width={36} height={5} rx={2.5} fill={teal[100]} />
    <Rect x={40} y={54} width={30} height={5} rx={2.5} fill={teal[100]} />
    <Circle cx={82} cy={82} r={20} fill={teal[300]} />
    <Path d="M74 82.5 80 88.5 91 76" stroke={white} strokeWidth={4.5} strokeLinecap="round" strokeLinejoin="round" />
    <Circle cx={22} cy={36} r={3} fill={warm.coral} />
    <Circle cx={98} cy={40} r={4} fill={warm.sun} />
  </G>,
)

export const EmptySearchPicture = picture(
  <G>
    <Circle cx={54} cy={52} r={32} fill={teal[50]} />
    <Circle cx={54} cy={52} r={28} stroke={teal[300]} strokeWidth={6} />
    <Path d="M76 74l20 20" stroke={teal[400]} strokeWidth={9} strokeLinecap="round" />
    <Path d="M44 48v.1M64 48v.1" stroke={teal[400]} strokeWidth={5} strokeLinecap="round" />
    <Path d="M46 64c4-5 12-5 16 0" stroke={teal[400]} strokeWidth={3.5} strokeLinecap="round" />
    <Circle cx={98} cy={30} r={4} fill={warm.sun} />
  </G>,
)

export const EmptyNotificationsPicture = picture(
  <G>
    <Path d="M30 84c8-6 8-14 8-30a22 22 0 0 1 44 0c0 16 0 24 8 30Z" fill={teal[200]} />
    <Path d="M60 84V32a22 22 0 0 1 22 22c0 16 0 24 8 30Z" fill={teal[300]} />
    <Path d="M50 90a10 10 0 0 0 20 0Z" fill={teal[400]} />
    <Circle cx={60} cy={27} r={5} fill={teal[400]} />
    <Path d="M88 24h10L88 36h10" stroke={warm.coral} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
  </G>,
)

export const EmptyCardsPicture = picture(
  <G>
    <Rect x={26} y={24} width={72} height={46} rx={8} fill={warm.sun} transform="rotate(8 62 47)" />
    <Rect x={18} y={42} width={78} height={50} rx={8} fill={teal[300]} />
    <Rect x={18} y={53} width={78} height={10} fill={teal[600]} />
    <Rect x={27} y={74} width={24} height={6} rx={3} fill={white} fillOpacity={0.8} />
    <Circle cx={82} cy={78} r={6} fill={white} fillOpacity={0.8} />
  </G>,
)

/** A profile that is being filled in. */
export const ProfilePicture = picture(
  <G>
    <Rect x={24} y={18} width={72} height={78} rx={10} fill={teal[50]} />
    <Circle cx={60} cy={44} r={12} fill={teal[300]} />
    <Path d="M40 72c0-11 8-17 20-17s20 6 20 17Z" fill={teal[300]} />
    <Rect x={38} y={80} width={44} height={5} rx={2.5} fill={teal[100]} />
    <Path d="M84 100l3-11 15-15 8 8-15 15Z" fill={warm.coral} />
  </G>,
)
