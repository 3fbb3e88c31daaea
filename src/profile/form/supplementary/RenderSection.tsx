import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

interface RenderSectionProps {
  header?: Displayable
  description?: Displayable
  /** At the end of the header's line. */
  action?: ReactNode
  isLastSection?: boolean
  /** On an edit screen, which brings its own spacing. */
  edit?: boolean
  children: ReactNode
}

/** An optional section of the form, with a band that separates it from the next one. */
export function RenderSection({
  header,
  description,
  action,
  isLastSection = false,
  edit = false,
  children,
}: RenderSectionProps) {
  return (
    <>
      <View style={!edit && styles.section}>
        {!!header && (
          <View style={styles.headerRow}>
            <Text role="heading" style={styles.header}>
              {header}
            </Text>
            {action}
          </View>
        )}
        {!!description && <Text style={styles.description}>{description}</Text>}
        {children}
      </View>
      {!edit && <View style={[styles.band, isLastSection && styles.lastBand]} />}
    </>
  )
}

const styles = StyleSheet.create({
  section: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: 12},
  headerRow: {flexDirection: 'row', alignItems: 'center', columnGap: 16, marginBottom: 4},
  header: {...typography.BodyBold, flex: 1},
  description: {...typography.SmallLight, color: colorTokens.grey, marginBottom: 4},
  band: {height: 4, backgroundColor: colorTokens.grey10},
  lastBand: {backgroundColor: colorTokens.white},
})
