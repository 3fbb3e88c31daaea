import {Circle, Ellipse, Path, Rect, Svg} from '@/platform/svg'

/** A credit. */
export const CoinPicture = () => (
  <Svg width={20} height={20} viewBox="0 0 20 20">
    <Circle cx={10} cy={10} r={7.9} fill="#FFD77A" stroke="#F5B83D" strokeWidth={2.2} />
    <Path
      d="M6.7 7l3.3 6.2L13.3 7"
      fill="none"
      stroke="#B9790B"
      strokeWidth={1.8}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
)

/** A request on its way to the pro. */
export const SentRequestPicture = () => (
  <Svg width={120} height={120} viewBox="0 0 120 120">
    <Ellipse cx={60} cy={104} rx={38} ry={5} fill="#E7E9ED" />
    <Rect x={22} y={34} width={64} height={60} rx={8} fill="#DEF2F4" />
    <Rect x={32} y={50} width={30} height={5} rx={2.5} fill="#74CACF" />
    <Rect x={32} y={62} width={40} height={5} rx={2.5} fill="#ADDEE2" />
    <Rect x={32} y={74} width={24} height={5} rx={2.5} fill="#ADDEE2" />
    <Path d="M104 16 62 36l14 8 8 16z" fill="#2CB5BA" />
    <Path d="M104 16 76 44l8 16z" fill="#00A5A9" />
  </Svg>
)
