import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {CrossSVGIcon, LeftSVGIcon} from '@/Component/icons'
import {colorTokens, dimensions, isAndroid, typography} from '@/Component/tokens'

interface MultiLineHeaderProps {
  title?: Displayable
  leftIconButtonType?: {type?: 'close' | 'back'; onPress: () => void; color?: string}
  containerStyle?: StyleProp<ViewStyle>
}

/** A header with the title on a separate line below the button. */
export function MultiLineHeader({title, leftIconButtonType: left, containerStyle}: MultiLineHeaderProps) {
  const commonLabel = useCommonLabel()
  const isClose = left?.type === 'close'
  const Icon = isClose ? CrossSVGIcon : LeftSVGIcon
  return (
    <View style={[styles.bar, containerStyle]}>
      {left && (
        <Touchable
          aria-label={commonLabel(isClose ? 'close' : 'back')}
          testID="back_button"
          hitSlop={12}
          onPress={left.onPress}
          style={styles.icon}
        >
          <Icon width={20} height={20} color={left.color ?? colorTokens.black} />
        </Touchable>
      )}
      {!!title && (
        <Text role="heading" style={typography.Large}>
          {title}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: 8 + (isAndroid ? 0 : dimensions.statusBarHeight),
    paddingLeft: 16,
    paddingBottom: 16,
    rowGap: 8,
    backgroundColor: colorTokens.white,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  icon: {alignSelf: 'flex-start'},
})
