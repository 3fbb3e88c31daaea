import {useIntl} from 'react-intl'
import {ScrollView, StyleSheet} from 'react-native'
import {PlusSVGIcon} from '@/Component/icons'
import {chatScreenMessages} from '../../conversation/texts'
import {Chip} from '@/Component/texts/Chip'

interface QuoteTagSectionProps {
  tags: readonly string[] | undefined
  onAdd: () => void
}

/** A quote's tags in one row, led by the way to more. */
export function QuoteTagSection({tags = [], onAdd}: QuoteTagSectionProps) {
  const {formatMessage} = useIntl()
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.row}>
      <Chip
        size="tiny"
        leftIcon={<PlusSVGIcon width={16} height={16} />}
        label={formatMessage(chatScreenMessages.addTag)}
        onPress={onAdd}
      />
      {tags.map(tag => (
        <Chip key={tag} size="tiny" label={tag} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // The room lets thumbs press beside the small chips; nothing moves for it.
  bar: {marginVertical: -8},
  row: {columnGap: 8, paddingVertical: 8},
})
