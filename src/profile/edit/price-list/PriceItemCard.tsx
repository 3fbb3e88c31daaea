import {memo} from 'react'
import {ItemCard} from '../../components/ItemCard'
import type {ProfileId, SupplierItem} from '../../requests'
import {ItemPrice} from './ItemPrice'

interface PriceItemCardProps {
  item: SupplierItem
  onEdit: (item: SupplierItem) => void
  onDelete: (id: ProfileId) => void
}

export const PriceItemCard = memo(function PriceItemCard({item, onEdit, onDelete}: PriceItemCardProps) {
  return (
    <ItemCard
      name={item.subject}
      detail={item.description}
      lines={2}
      onEdit={() => onEdit(item)}
      onDelete={() => onDelete(item.id)}
    >
      <ItemPrice item={item} />
    </ItemCard>
  )
})
