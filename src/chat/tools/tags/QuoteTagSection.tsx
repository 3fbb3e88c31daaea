import {useIntl} from 'react-intl'
import {ScrollView, StyleSheet} from 'react-native'
import {PlusSVGIcon} from '@/Component/icons'
import {chatScreenMessages} from '../../conversation/texts'
import {Chip} from './Chip'

interface QuoteTagSectionProps {
  tags: readonly string[] | undefined
  onAdd: () => void
}

/** A quote's tags in one row, led by the way to more. */
export function QuoteTagSection({tags = [], onAdd}: QuoteTagSectionProps) {
  const {formatMessage} = useIntl()
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      <Chip leftIcon={<PlusSVGIcon width={16} height={16} />} label={formatMessage(chatScreenMessages.addTag)} onPress={onAdd} />
      {tags.map(tag => <Chip key={tag} label={tag} />)}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: {columnGap: 8},
})
