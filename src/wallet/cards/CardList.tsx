import {StyleSheet, View} from 'react-native'
import {RenderOptionLabel} from '@/checkout/cards'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {MoreSVGIcon} from '@/Component/icons'
import {FlashList} from '@/Component/lists/FlashList'
import {Badge} from '@/Component/texts/Badge'
import {colorTokens, inputStyles} from '@/Component/tokens'
import type {PaymentCard} from '../credits/requests'
import {cardTexts} from './texts'

interface CardListProps {
  cards: readonly PaymentCard[]
  removingId?: string
  onSelect: (card: PaymentCard) => void
  onAdd: () => void
}

export function CardList({cards, removingId, onSelect, onAdd}: CardListProps) {
  const renderItem = ({item}: {item: PaymentCard}) => (
    <Touchable
      aria-busy={item.id === removingId}
      onPress={() => onSelect(item)}
      style={[inputStyles.optionItemContainer, styles.card, item.id === removingId && styles.removing]}
    >
      <View style={styles.label}>
        <RenderOptionLabel method="CARD" cardInfo={{...item, type: item.brand}} />
      </View>
      {item.default && <Badge type="contained" label={cardTexts.default} />}
      <MoreSVGIcon width={20} height={20} color={colorTokens.grey} />
    </Touchable>
  )
  return (
    <FlashList
      data={cards}
      extraData={removingId}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      contentContainerStyle={styles.list}
      ListFooterComponent={<Button color="appColor" variant="outlined" label={cardTexts.addCard} onPress={onAdd} />}
    />
  )
}

const keyExtractor = ({id}: PaymentCard) => id

const styles = StyleSheet.create({
  list: {padding: 16},
  card: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginBottom: 12},
  removing: {opacity: 0.4},
  label: {flex: 1},
})
