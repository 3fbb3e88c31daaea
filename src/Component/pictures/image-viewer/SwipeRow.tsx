import type {ReactNode} from 'react'
import {Animated, StyleSheet, type ViewProps, type ViewStyle} from 'react-native'
import type {Pager, Size} from './usePager'

interface SwipeRowProps extends Omit<ViewProps, 'children'> {
  pager: Pager
  count: number
  size: Size
  children: (page: number, isCurrent: boolean) => ReactNode
}

/** The pages side by side, moved by gestures. Only the current one and two on either side are rendered. */
export const SwipeRow = ({pager: {index, values, handlers}, count, size, children, ...rest}: SwipeRowProps) => (
  <Animated.View
    {...rest}
    {...handlers}
    style={[styles.row, {transform: [{translateX: values.across}, {translateY: values.down}]}]}
  >
    {Array.from(
      {length: count},
      (_, page) =>
        Math.abs(page - index) <= 2 && (
          <Animated.View
            key={page}
            style={[
              styles.page,
              size,
              {left: page * size.width},
              page === index && {transform: [{translateX: values.x}, {translateY: values.y}, {scale: values.scale}]},
            ]}
          >
            {children(page, page === index)}
          </Animated.View>
        ),
    )}
  </Animated.View>
)

const styles = StyleSheet.create({
  // `touchAction` prevents a phone's browser from zooming or scrolling the whole page instead.
  row: {...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0, touchAction: 'none'} as ViewStyle,
  page: {position: 'absolute', top: 0, alignItems: 'center', justifyContent: 'center'},
})
