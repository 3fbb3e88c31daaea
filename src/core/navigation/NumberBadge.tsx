import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, TextStyle, ViewStyle} from 'react-native'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface NumberBadgeProps {
  value: string | number
  size?: number
  customContainerStyle?: StyleProp<ViewStyle>
  customTextStyle?: StyleProp<TextStyle>
}

export function NumberBadge({value, size = 14, customContainerStyle, customTextStyle}: NumberBadgeProps) {
  return (
    <View style={[styles.badge, {minWidth: size, height: size, borderRadius: size / 2}, customContainerStyle]}>
      <Text maxFontSizeMultiplier={1} style={[styles.value, customTextStyle]}>
        {value}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {backgroundColor: appColors.main, paddingHorizontal: 4, alignItems: 'center', justifyContent: 'center'},
  value: {...typography.Micro, color: colorTokens.white},
})
