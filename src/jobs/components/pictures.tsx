import {colorTokens, PrimaryColor as teal} from '@/Component/tokens'
import {Circle, Ellipse, Path, Rect, Svg} from '@/platform/svg'

const shadow = <Ellipse cx={60} cy={109} rx={36} ry={4} fill={colorTokens.grey10} />
const ticket =
  'M20 40a6 6 0 0 1 6-6h68a6 6 0 0 1 6 6v10a9 9 0 0 0 0 18v12a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6V68a9 9 0 0 0 0-18Z'

/** Shown when there are no orders or earnings yet. */
export const NoDealPicture = () => (
  <Svg width={120} height={120} viewBox="0 0 120 120" fill="none">
    {shadow}
    <Path d={ticket} fill={teal[50]} />
    <Path d="M74 40v6M74 52v6M74 64v6M74 76v6" stroke={teal[200]} strokeWidth={3} strokeLinecap="round" />
    <Rect x={36} y={48} width={26} height={5} rx={2.5} fill={teal[300]} />
    <Rect x={36} y={60} width={20} height={5} rx={2.5} fill={teal[100]} />
    <Circle cx={88} cy={84} r={17} fill={teal[300]} />
    <Path
      d="M81 84.5 86 89.5 95.5 78.5"
      stroke={colorTokens.white}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Circle cx={24} cy={22} r={4} fill={colorTokens.vakoYellow2} />
    <Circle cx={96} cy={24} r={3} fill={colorTokens.vakoOrange} />
  </Svg>
)

/** Shown to pros whose services cannot be sold as deals yet. */
export const ComingDealPicture = () => (
  <Svg width={120} height={120} viewBox="0 0 120 120" fill="none">
    {shadow}
    <Path d={ticket} fill={teal[50]} />
    <Rect x={36} y={48} width={26} height={5} rx={2.5} fill={teal[200]} />
    <Rect x={36} y={60} width={20} height={5} rx={2.5} fill={teal[100]} />
    <Circle cx={84} cy={76} r={23} fill={colorTokens.vakoYellow2} />
    <Circle cx={84} cy={76} r={17} fill={colorTokens.white} />
    <Path d="M84 66v11l7 5" stroke={teal[400]} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />
    <Circle cx={24} cy={22} r={3} fill={colorTokens.vakoOrange} />
  </Svg>
)

/** A phone that shows a code to be scanned. */
export const ScanCodePicture = () => (
  <Svg width={120} height={120} viewBox="0 0 120 120" fill="none">
    {shadow}
    <Rect x={36} y={12} width={48} height={90} rx={9} fill={teal[400]} />
    <Rect x={41} y={20} width={38} height={70} rx={4} fill={colorTokens.white} />
    <Path
      d="M47 34h10v10H47ZM63 34h10v10H63ZM47 50h10v10H47Z"
      stroke={teal[300]}
      strokeWidth={3}
      strokeLinejoin="round"
    />
    <Path d="M64 51v.1M72 51v.1M64 59v.1M72 59v.1M68 55v.1" stroke={teal[300]} strokeWidth={4} strokeLinecap="round" />
    <Path d="M47 74h26" stroke={teal[100]} strokeWidth={5} strokeLinecap="round" />
    <Path
      d="M22 30V20h10M98 30V20H88M22 82v10h10M98 82v10H88"
      stroke={colorTokens.vakoOrange}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
)

export const CameraPicture = () => (
  <Svg width={120} height={120} viewBox="0 0 120 120" fill="none">
    {shadow}
    <Path d="M44 30h32l6 12h14a8 8 0 0 1 8 8v38a8 8 0 0 1-8 8H24a8 8 0 0 1-8-8V50a8 8 0 0 1 8-8h14Z" fill={teal[50]} />
    <Circle cx={60} cy={68} r={20} fill={teal[300]} />
    <Circle cx={60} cy={68} r={12} fill={colorTokens.white} />
    <Circle cx={60} cy={68} r={6} fill={teal[400]} />
    <Circle cx={92} cy={53} r={3} fill={colorTokens.vakoOrange} />
  </Svg>
)
