import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import type {Icon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'

interface SectionWrapperProps {
  icon: Icon
  title: Displayable
  showBottomDivider?: boolean
  children?: ReactNode
}

/** The frame of the checkout's sections. */
export function SectionWrapper({icon: Icon, title, showBottomDivider = true, children}: SectionWrapperProps) {
  return (
    <>
      <View style={styles.section}>
        <View style={styles.head}>
          <Icon width={20} height={20} />
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        </View>
        {children}
      </View>
      {showBottomDivider && <SectionDivider />}
    </>
  )
}

export const SectionDivider = () => <View style={styles.band} />

const styles = StyleSheet.create({
  section: {paddingTop: 24, paddingHorizontal: 16, paddingBottom: 32, backgroundColor: colorTokens.white},
  head: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginBottom: 16},
  title: {...typography.Large, flex: 1},
  band: {height: 8, backgroundColor: colorTokens.grey5},
})
