import {StyleSheet} from 'react-native'
import {colorTokens, dimensions, shadow, WIDTH} from '@/Component/tokens'

/** Height of the header that lies over the public page; the section tabs appear below it. */
export const stickySwitcherPosition = dimensions.navbarHeight

export const sectionStyles = StyleSheet.create({
  sectionContainer: {padding: 16},
  /** Spans the whole width of the screen, so that a card cut off at the edge hints at more. */
  strip: {marginHorizontal: -16, overflow: 'visible'},
  stripContent: {paddingHorizontal: 16, paddingBottom: 4, columnGap: 8},
  /** A card in such a strip; narrow enough to leave part of the next one visible. */
  card: {
    width: (WIDTH * 265) / 375,
    rowGap: 8,
    padding: 16,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    backgroundColor: colorTokens.white,
    ...shadow.cardShadow,
  },
})
