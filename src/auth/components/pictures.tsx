import {Circle, Defs, LinearGradient, Path, Stop, Svg} from '@/platform/svg'
import type {IconProps} from '@/Component/icons'

/** A party popper, for what went well. */
export const EventSVGIcon = ({width = 24, height = 24}: IconProps) => (
  <Svg fill="none" height={height} viewBox="0 0 48 48" width={width}>
    <Defs>
      <LinearGradient gradientUnits="userSpaceOnUse" id="popper-cone" x1="6" x2="30" y1="42" y2="18">
        <Stop offset="0" stopColor="#DA1C5C" />
        <Stop offset="1" stopColor="#FFCBB2" />
      </LinearGradient>
      <LinearGradient gradientUnits="userSpaceOnUse" id="popper-streamer" x1="24" x2="42" y1="20" y2="8">
        <Stop offset="0" stopColor="#DA1C5C" />
        <Stop offset="1" stopColor="#F8DAEB" />
      </LinearGradient>
    </Defs>
    <Path d="M15.5 17.5 30.5 32.5 8.3 42.2a2 2 0 0 1-2.5-2.5Z" fill="url(#popper-cone)" />
    <Path d="M13 23.3 24.7 35M9.6 31.2l7.2 7.2" stroke="#FFFFFF" strokeLinecap="round" strokeWidth={2} />
    <Path
      d="M24 21c5-2 3.5-6.5 7-8.5s4.5 1.5 8-1.5"
      stroke="url(#popper-streamer)"
      strokeLinecap="round"
      strokeWidth={3}
    />
    <Path d="M20 15.5c2.5-3-1-5.5 1.5-9" stroke="#9FBFFF" strokeLinecap="round" strokeWidth={3} />
    <Path d="M32 28c3-2.5 5.5 1 9-1.5" stroke="#85B5A5" strokeLinecap="round" strokeWidth={3} />
    <Circle cx={30} cy={6} fill="#FFCBB2" r={2} />
    <Circle cx={12} cy={9} fill="#85B5A5" r={2} />
    <Circle cx={42} cy={19} fill="#9FBFFF" r={2} />
    <Circle cx={38} cy={36} fill="#DA1C5C" r={2} />
  </Svg>
)

/** A question mark on a disc. */
export const TooltipSVGIcon = ({width = 24, height = 24, color = '#323740'}: IconProps) => (
  <Svg fill="none" height={height} viewBox="0 0 24 24" width={width}>
    <Circle cx={12} cy={12} fill={color} r={11} />
    <Path
      d="M9.2 9.3a2.9 2.9 0 1 1 4.3 2.6c-1 .55-1.5 1.1-1.5 2.1M12 17.2v.1"
      stroke="#FFFFFF"
      strokeLinecap="round"
      strokeWidth={2.2}
    />
  </Svg>
)
