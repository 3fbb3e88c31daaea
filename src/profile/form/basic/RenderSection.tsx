import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

interface RenderSectionProps {
  header: Displayable
  description?: Displayable
  children: ReactNode
}

/** A field of the basic information, with its heading and explanation. */
export function RenderSection({header, description, children}: RenderSectionProps) {
  return (
    <View>
      <Text role="heading" style={typography.BodyBold}>
        {header}
      </Text>
      {!!description && <Text style={styles.description}>{description}</Text>}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({description: {...typography.SmallLight, color: colorTokens.grey, marginTop: 4}})
