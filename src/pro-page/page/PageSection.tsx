import {createContext, use, useEffect} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Boundary} from '@/Component/layout/Boundary'
import {colorTokens} from '@/Component/tokens'
import {SectionPlaces} from './sectionPlaces'
import type {SectionKey} from './tabs'

export const PlacesContext = createContext(new SectionPlaces())

interface PageSectionProps {
  name: 'top' | SectionKey
  isSetOff?: boolean
  children: ReactNode
}

/** A part of the scrolled page that tells its height, so that the tabs know where the parts below it begin. */
export function PageSection({name, isSetOff = false, children}: PageSectionProps) {
  const places = use(PlacesContext)
  useEffect(() => () => places.remove(name), [places, name])
  return (
    <View onLayout={({nativeEvent}) => places.set(name, nativeEvent.layout.height)} style={isSetOff && styles.setOff}>
      <Boundary>{children}</Boundary>
    </View>
  )
}

/** The sections that have something to say, with a broad line between each two. */
export function PageSections({sections}: {sections: Partial<Record<SectionKey, ReactNode>>}) {
  const shown = (Object.keys(sections) as SectionKey[]).filter(name => sections[name])
  return shown.map((name, index) => (
    <PageSection key={name} name={name} isSetOff={index < shown.length - 1}>
      {sections[name]}
    </PageSection>
  ))
}

const styles = StyleSheet.create({
  setOff: {borderBottomWidth: 5, borderBottomColor: colorTokens.grey10},
})
