import {StyleSheet} from 'react-native'
import {Shimmer} from './Shimmer'

export function ContentSkeleton({noMarginBottom = false}: {noMarginBottom?: boolean}) {
  return <Shimmer style={[styles.bar, !noMarginBottom && styles.margin]} />
}

const styles = StyleSheet.create({
  bar: {height: 20, borderRadius: 20, alignSelf: 'stretch'},
  margin: {marginBottom: 4},
})
