import {Path, Svg} from '@/platform/svg'

interface IconProps {
  width?: number
  height?: number
  color: string
}

const SPOKES = Array.from({length: 8}, (_, index) => index)

/** Eight spokes, each stronger than the last: the message is being sent. */
export const LoadingSVGIcon = ({width = 48, height = 48, color}: IconProps) => (
  <Svg width={width} height={height} viewBox="0 0 48 48">
    {SPOKES.map(index => (
      <Path
        key={index}
        d="M24 6v9"
        stroke={color}
        strokeWidth={4}
        strokeLinecap="round"
        opacity={(index + 1) / SPOKES.length}
        transform={`rotate(${index * 45} 24 24)`}
      />
    ))}
  </Svg>
)

export const DoubleTickIcon = ({width = 16, height = 16, color}: IconProps) => (
  <Svg width={width} height={height} viewBox="0 0 24 24" fill="none">
    <Path
      d="M2 12.5l4.5 4.5L16 7.5M11 16l1.5 1.5L22 8"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
)
