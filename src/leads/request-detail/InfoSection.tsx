import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {CustomerTags} from '../request-body/CustomerTags'
import {useShownRequest} from './RequestDetailContext'

/** The customer, and the service they are looking for. */
export function InfoSection() {
  const {id, consumerName, categoryLabel, logoUrl, tags} = useShownRequest().projectDetail
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <Text selectable numberOfLines={2} style={styles.name}>
          {consumerName}
        </Text>
        <Text style={styles.category}>{categoryLabel}</Text>
        <Text selectable style={styles.id}>
          ID: {id}
        </Text>
        <CustomerTags tags={tags} />
      </View>
      <UserAvatar src={logoUrl} size={60} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    columnGap: 16,
    marginHorizontal: 16,
    marginVertical: 8,
    padding: 16,
    borderRadius: 12,
    backgroundColor: colorTokens.grey5,
  },
  texts: {flex: 1, minWidth: 0, rowGap: 2},
  name: {...typography.Title2},
  category: {...typography.BodyTitle},
  id: {...typography.SmallLight, color: colorTokens.grey50},
})
