import {memo, useEffect, useRef} from 'react'
import {type LayoutRectangle, ScrollView, StyleSheet, Text, View} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {legacyColors, typographyV1} from '@/Component/tokens'
import type {Subvertical} from '../taxonomy/types'

interface SidebarProps {
  subverticals: readonly Subvertical[]
  selectedIndex: number
  onPress: (index: number) => void
}

/** The top level of the tree. Memoized, so that it does not re-render when something is checked beside it. */
export const Sidebar = memo(function Sidebar({subverticals, selectedIndex, onPress}: SidebarProps) {
  const list = useRef<ScrollView>(null)
  /** Measured, since entries with long names are higher. */
  const layouts = useRef<LayoutRectangle[]>([])

  /** Scrolls to the selected entry, but leaves part of the one above visible, to show that there are more. */
  const showSelected = () => {
    const layout = layouts.current[selectedIndex]
    if (layout && selectedIndex > 0) list.current?.scrollTo({y: layout.y - layout.height / 2, animated: true})
  }
  useEffect(showSelected, [selectedIndex])

  return (
    <ScrollView ref={list} role="tablist" style={styles.bar} showsVerticalScrollIndicator={false}>
      {subverticals.map(({subVertical, label, iconUrl, iconEnableColor}, i) => {
        const isSelected = i === selectedIndex
        return (
          <LegacyTouchable
            key={subVertical}
            role="tab"
            aria-selected={isSelected}
            onPress={() => onPress(i)}
            onLayout={event => {
              layouts.current[i] = event.nativeEvent.layout
              if (isSelected) showSelected()
            }}
            style={[
              styles.entry,
              isSelected && styles.selected,
              isSelected && i === 0 && styles.first,
              isSelected && i === subverticals.length - 1 && styles.last,
            ]}
          >
            {iconUrl ? (
              <View style={styles.icon}>
                <CachedImage
                  source={{uri: iconUrl}}
                  style={[styles.picture, {tintColor: isSelected ? iconEnableColor : legacyColors.greyDisabledButton}]}
                />
              </View>
            ) : null}
            <Text style={styles.label}>{label}</Text>
          </LegacyTouchable>
        )
      })}
    </ScrollView>
  )
})

const styles = StyleSheet.create({
  bar: {flexGrow: 0, width: 92, backgroundColor: legacyColors.greyf9},
  entry: {
    paddingVertical: 12,
    paddingHorizontal: 4,
    alignItems: 'center',
    borderRightWidth: 1,
    borderColor: legacyColors.greyBorder,
  },
  selected: {
    backgroundColor: legacyColors.white,
    borderRightWidth: 0,
    borderTopWidth: 1,
    borderBottomWidth: 1,
  },
  first: {borderTopWidth: 0},
  last: {borderBottomWidth: 0},
  icon: {width: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
  picture: {width: 30, height: 30},
  label: {...typographyV1.Caption, textAlign: 'center'},
})
