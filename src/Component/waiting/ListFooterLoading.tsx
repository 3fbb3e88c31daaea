import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {EntryLoading} from './EntryLoading'

export const ListFooterLoading = memo(function ListFooterLoading() {
  return (
    <View style={styles.footer}>
      <EntryLoading size="small" fullscreen position="center" />
    </View>
  )
})

const styles = StyleSheet.create({
  footer: {height: 80, alignItems: 'center', justifyContent: 'center'},
})
