import {StyleSheet, Text, View} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, typography} from '@/Component/tokens'
import type {Medal} from '@/profile'

export function MedalList({medals}: {medals?: Medal[]}) {
  if (!medals?.length) return null
  return (
    <View style={styles.row}>
      {medals.map(({code, icon, name}) => (
        <View key={code} style={styles.medal}>
          {!!icon && <CachedImage source={{uri: icon}} resizeMode="contain" style={styles.icon} />}
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 4},
  medal: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingVertical: 4,
    paddingHorizontal: 8,
    maxWidth: '100%',
    borderWidth: 1,
    borderColor: colorTokens.grey20,
    borderRadius: 4,
    backgroundColor: colorTokens.white,
  },
  icon: {width: 10, height: 10},
  name: {...typography.Micro, color: colorTokens.grey, flexShrink: 1, minWidth: 0},
})
