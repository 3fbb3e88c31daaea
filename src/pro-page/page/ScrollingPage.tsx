import {useMemo, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {colorTokens} from '@/Component/tokens'
import {PageSection, SectionPositionsContext} from './PageSection'
import {SectionPositions} from './sectionPositions'
import {SectionTabs} from './sectionTabs'
import {StickySwitcher} from './StickySwitcher'
import type {SectionTab} from './tabs'

interface ScrollingPageProps {
  tabs: readonly SectionTab[]
  /** Shown above the sections: the pictures and the pro's name. */
  top: ReactNode
  /** The sections. As children they do not re-render while the page scrolls. */
  children: ReactNode
  /** The top edge of the tab strip. */
  stripTop: number
  onScrolled?: (offset: number) => void
}

/** A long page with section tabs, which appear once the first section is reached and mark the one being read. */
export function ScrollingPage({tabs, top, children, stripTop, onScrolled}: ScrollingPageProps) {
  const scrollView = useRef<ScrollView>(null)
  const [positions] = useState(() => new SectionPositions())
  const sectionTabs = useMemo(() => new SectionTabs(tabs, positions), [tabs, positions])
  const [isStripVisible, setIsStripVisible] = useState(false)
  const [activeIndex, setActiveIndex] = useState(0)

  const handleScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent
    const next = sectionTabs.follow({
      offset: contentOffset.y,
      maxOffset: Math.max(0, contentSize.height - layoutMeasurement.height),
    })
    setIsStripVisible(next.isStripVisible)
    if (next.tab !== undefined) setActiveIndex(next.tab)
    onScrolled?.(contentOffset.y)
  }
  const handleTabPress = (index: number) => {
    setActiveIndex(index)
    const y = sectionTabs.press(index)
    if (y !== undefined) scrollView.current?.scrollTo({y, animated: true})
  }
  return (
    <SectionPositionsContext value={positions}>
      {isStripVisible && tabs.length > 0 && (
        <View style={[styles.strip, {top: stripTop}]}>
          <StickySwitcher items={tabs} activeIndex={activeIndex} onSwitcherPress={handleTabPress} />
        </View>
      )}
      <ScrollView
        ref={scrollView}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={handleScroll}
        contentContainerStyle={styles.content}
      >
        <PageSection name="top">{top}</PageSection>
        {children}
      </ScrollView>
    </SectionPositionsContext>
  )
}

const styles = StyleSheet.create({
  strip: {position: 'absolute', left: 0, right: 0, zIndex: 10},
  content: {flexGrow: 1, paddingBottom: 52, backgroundColor: colorTokens.white},
})
