import {StyleSheet} from 'react-native'

export const listContent = {paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24}

/** Lists of cards, in the tab and for one customer. */
export const listStyles = StyleSheet.create({
  content: listContent,
  card: {paddingBottom: 16},
})
