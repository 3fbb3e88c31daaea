import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {colorsV1, dimensions, typographyV1, WIDTH} from '@/Component/tokens'

interface IntroductionPageProps {
  /** Drawn 120 by 120. */
  iconSource: ReactNode
  title: ReactNode
  content: ReactNode
}

export function IntroductionPage({iconSource, title, content}: IntroductionPageProps) {
  return (
    <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.page}>
      <View style={styles.icon}>{iconSource}</View>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.content}>{content}</Text>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    paddingTop: dimensions.statusBarHeight + 80,
    paddingHorizontal: WIDTH < 360 ? 24 : 32,
    paddingBottom: 24,
  },
  icon: {width: 120, height: 120},
  title: {...typographyV1.Headline2, color: colorsV1.surfaceBlack, marginTop: 40, textAlign: 'center'},
  content: {...typographyV1.Body2, color: colorsV1.surfaceGrey, marginTop: 24, textAlign: 'center'},
})
