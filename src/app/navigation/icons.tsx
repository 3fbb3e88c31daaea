import {Circle, Path, Rect, Svg} from '@/platform/svg'
import {colorTokens} from '@/Component/tokens'

export interface TabIconProps {
  width?: number
  height?: number
  color?: string
}

type Stroke = {stroke: string; strokeWidth: number; strokeLinecap: 'round'; strokeLinejoin: 'round'}

const outline = (renderShape: (line: Stroke) => React.ReactNode) =>
  function TabIcon({width = 24, height = 24, color = colorTokens.black}: TabIconProps) {
    return (
      <Svg fill="none" height={height} viewBox="0 0 24 24" width={width}>
        {renderShape({stroke: color, strokeWidth: 2, strokeLinecap: 'round', strokeLinejoin: 'round'})}
      </Svg>
    )
  }

/** A list in a rounded frame. */
export const ListRoundSVGIcon = outline(line => (
  <>
    <Rect height={18} rx={5} width={18} x={3} y={3} {...line} />
    <Path d="M8 8.5h.01M8 12h.01M8 15.5h.01M11.5 8.5H16M11.5 12H16M11.5 15.5H16" {...line} />
  </>
))

/** A sheet with two lines. */
export const OrderSVGIcon = outline(line => (
  <>
    <Rect height={18} rx={4} width={15} x={4.5} y={3} {...line} />
    <Path d="M8.5 9h7M8.5 13.5h4.5" {...line} />
  </>
))

export const BubbleSVGIcon = outline(line => (
  <Path
    d="M12 3.5c5 0 9 3.4 9 7.8s-4 7.8-9 7.8c-.9 0-1.8-.1-2.6-.3L5 21v-3.8C3.7 15.7 3 13.6 3 11.3c0-4.4 4-7.8 9-7.8Z"
    {...line}
  />
))

export const RingSVGIcon = outline(line => (
  <Path
    d="M12 3a6 6 0 0 0-6 6c0 5-2 6.5-2 8h16c0-1.5-2-3-2-8a6 6 0 0 0-6-6ZM10 20.5c.5.4 1.2.7 2 .7s1.5-.3 2-.7"
    {...line}
  />
))

export const ProfileSVGIcon = outline(line => (
  <>
    <Circle cx={12} cy={8} r={4.5} {...line} />
    <Path d="M4 20.5c.9-3.7 4-5.5 8-5.5s7.1 1.8 8 5.5" {...line} />
  </>
))
