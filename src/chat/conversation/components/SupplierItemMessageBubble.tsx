import {useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import type {RichMessage} from '../../requests'
import type {ConversationRow} from '../rows'

/** "$990" for 99000 cents; empty for an item without a price. */
const itemPrice = ({price}: RichMessage) => (price === undefined ? '' : `$${price / 100}`)

/** A service that the pro offers, with its description in a sheet. */
export function SupplierItemMessageBubble({row: {message, gapBelow}}: {row: ConversationRow}) {
  const [isOpen, setIsOpen] = useState(false)
  const {richMessage = {}, isOwner} = message
  const {subject, mediaUrl, description, unit} = richMessage
  const close = () => setIsOpen(false)
  return (
    <View style={[styles.row, isOwner && styles.own, {marginBottom: gapBelow}]}>
      <Touchable disabled={!description} onPress={() => setIsOpen(!isOpen)} style={styles.card}>
        <View style={styles.panel}>
          {!!mediaUrl && <CachedImage source={{uri: mediaUrl}} resizeMode="cover" style={styles.cover} />}
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.subject}>
              {subject}
            </Text>
            <Text style={styles.price}>
              {itemPrice(richMessage)}
              {!!unit?.label && <Text style={styles.unit}>/{unit.label}</Text>}
            </Text>
          </View>
        </View>
      </Touchable>
      {!!description && (
        <SheetBottom visible={isOpen} label={subject} onClosedPress={close} onBackdropPress={close}>
          <ScrollView style={styles.sheet} contentContainerStyle={styles.sheetContent}>
            <Text style={styles.description}>{description}</Text>
          </ScrollView>
        </SheetBottom>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'flex-end', paddingHorizontal: 4},
  own: {justifyContent: 'flex-end'},
  card: {width: '80%', padding: 8, borderRadius: 8, backgroundColor: colorTokens.grey10},
  panel: {flexDirection: 'row', columnGap: 8, padding: 8, borderRadius: 4, backgroundColor: colorTokens.grey5},
  cover: {width: 110, height: 63, borderRadius: 4},
  texts: {flex: 1},
  subject: {...typography.BodyTitle},
  price: {...typography.BodyRegular, marginTop: 4},
  unit: {...typography.SmallLight},
  sheet: {minHeight: 200},
  sheetContent: {padding: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  description: {...typography.BodyLight},
})
