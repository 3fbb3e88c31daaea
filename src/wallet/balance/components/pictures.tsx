import {Ellipse, Path, Svg} from '@/platform/svg'

export const CoinPicture = ({size = 32}: {size?: number}) => (
  <Svg width={size} height={size} viewBox="0 0 32 32" fill="none">
    {[23, 17, 11].map(y => [
      <Path key={`side${y}`} d={`M4 ${y}v3c0 2.8 5.4 5 12 5s12-2.2 12-5v-3`} fill="#D99A1C" />,
      <Ellipse key={`top${y}`} cx={16} cy={y} rx={12} ry={5} fill="#FFD45C" stroke="#E9AE2F" />,
    ])}
  </Svg>
)
