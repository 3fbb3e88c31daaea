import {StyleSheet} from 'react-native'

export const listContent = {paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24}

/** What is new comes on top, and that is where the pro looks for it: the list does not hold on to its rows. */
export const NO_ANCHOR = {disabled: true}

/** Lists of cards, in the tab and for one customer. */
export const listStyles = StyleSheet.create({
  content: listContent,
  card: {paddingBottom: 16},
})
