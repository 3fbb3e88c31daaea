import type {ReactNode} from 'react'
import {Circle, Path, Rect, Svg} from '@/platform/svg'

interface DiscProps {
  width?: number
  height?: number
  children?: ReactNode
}

const Disc = ({width = 32, height = 32, children}: DiscProps) => (
  <Svg width={width} height={height} viewBox="0 0 32 32">
    <Circle cx={16} cy={16} r={16} fill="#DEF2F4" />
    {children}
  </Svg>
)

export const StampSVGIcon = (size: Omit<DiscProps, 'children'>) => (
  <Disc {...size}>
    <Path
      d="M13.2 7.5a3.3 3.3 0 0 1 4.9 4.2c-.6 1.2-.8 2.2-.7 3.3h3.3a2 2 0 0 1 2 2v2.5H9V17a2 2 0 0 1 2-2h3.2c.1-1.1-.1-2.1-.7-3.3a3.3 3.3 0 0 1-.3-4.2z"
      fill="#74CACF"
    />
    <Rect x={9} y={21} width={13.7} height={2.2} rx={1.1} fill="#2CB5BA" />
    <Circle cx={22.6} cy={11.2} r={4} fill="#2CB5BA" />
    <Path
      d="m20.8 11.2 1.3 1.3 2.3-2.5"
      fill="none"
      stroke="#FFFFFF"
      strokeWidth={1.2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Disc>
)

/** An identity card with a ribbon. */
export const VerifyingSVGIcon = (size: Omit<DiscProps, 'children'>) => (
  <Disc {...size}>
    <Rect x={7} y={9.5} width={18} height={12.5} rx={2} fill="#74CACF" />
    <Circle cx={12} cy={14} r={1.9} fill="#FFFFFF" />
    <Path d="M8.9 19.4c.3-1.9 1.5-2.8 3.1-2.8s2.8.9 3.1 2.8z" fill="#FFFFFF" />
    <Rect x={17} y={12.8} width={5.6} height={1.4} rx={0.7} fill="#FFFFFF" />
    <Path d="m19.6 20.4-.9 4.6 2-1.1 2 1.1-.9-4.6z" fill="#2CB5BA" />
    <Circle cx={20.7} cy={19.2} r={2.7} fill="#2CB5BA" />
  </Disc>
)

/** A bell. */
export const NotificationSVGIcon = (size: Omit<DiscProps, 'children'>) => (
  <Disc {...size}>
    <Path d="M16 7.2a5.4 5.4 0 0 0-5.4 5.4v3.6L9 19.4v1.3h14v-1.3l-1.6-3.2v-3.6A5.4 5.4 0 0 0 16 7.2z" fill="#74CACF" />
    <Path d="M13.7 22.1a2.4 2.4 0 0 0 4.6 0z" fill="#2CB5BA" />
    <Circle cx={20.9} cy={10.3} r={2.8} fill="#2CB5BA" />
  </Disc>
)
