import {StyleSheet} from 'react-native'
import {colorTokens, dimensions, shadow, WIDTH} from '@/Component/tokens'

/** Height of the header that lies over the public page; the section tabs appear below it. */
export const stickySwitcherPosition = dimensions.navbarHeight

export const sectionStyles = StyleSheet.create({
  sectionContainer: {padding: 16},
  /** From edge to edge of the screen, so that a cut card shows that more will come. */
  strip: {marginHorizontal: -16, overflow: 'visible'},
  stripContent: {paddingHorizontal: 16, paddingBottom: 4, columnGap: 8},
  /** Of such a strip: the next one peeps in. */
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
