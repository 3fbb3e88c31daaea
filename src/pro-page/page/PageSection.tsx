import {createContext, use, useEffect} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Boundary} from '@/Component/layout/Boundary'
import {colorTokens} from '@/Component/tokens'
import {SectionPositions} from './sectionPositions'
import type {SectionKey} from './tabs'

export const SectionPositionsContext = createContext(new SectionPositions())

interface PageSectionProps {
  name: 'top' | SectionKey
  hasSeparator?: boolean
  children: ReactNode
}

/** A part of the page that records its height, from which the positions of the sections below are calculated. */
export function PageSection({name, hasSeparator = false, children}: PageSectionProps) {
  const positions = use(SectionPositionsContext)
  useEffect(() => () => positions.remove(name), [positions, name])
  return (
    <View
      onLayout={({nativeEvent}) => positions.set(name, nativeEvent.layout.height)}
      style={hasSeparator && styles.separator}
    >
      <Boundary>{children}</Boundary>
    </View>
  )
}

/** The sections that have content, with thick lines between them. */
export function PageSections({sections}: {sections: Partial<Record<SectionKey, ReactNode>>}) {
  const shown = (Object.keys(sections) as SectionKey[]).filter(name => sections[name])
  return shown.map((name, index) => (
    <PageSection key={name} name={name} hasSeparator={index < shown.length - 1}>
      {sections[name]}
    </PageSection>
  ))
}

const styles = StyleSheet.create({
  separator: {borderBottomWidth: 5, borderBottomColor: colorTokens.grey10},
})
