import {Circle, Ellipse, Path, Rect, Svg} from '@/platform/svg'

/** A profile in the making. */
export const ProfilePicture = () => (
  <Svg width={120} height={120} viewBox="0 0 120 120">
    <Ellipse cx={60} cy={108} rx={40} ry={5} fill="#E7E9ED" />
    <Rect x={24} y={14} width={72} height={88} rx={10} fill="#DEF2F4" />
    <Rect x={46} y={8} width={28} height={12} rx={6} fill="#2CB5BA" />
    <Circle cx={60} cy={44} r={11} fill="#74CACF" />
    <Path d="M40 70c1.6-10 9.6-15 20-15s18.4 5 20 15z" fill="#74CACF" />
    <Rect x={36} y={78} width={48} height={5} rx={2.5} fill="#ADDEE2" />
    <Rect x={36} y={89} width={30} height={5} rx={2.5} fill="#ADDEE2" />
    <Circle cx={90} cy={88} r={15} fill="#DA1C5C" />
    <Path d="m83.5 88.4 4.4 4.4 8.4-9" fill="none" stroke="#FFFFFF" strokeWidth={3.5} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
)
