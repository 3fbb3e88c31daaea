import {useIntl} from 'react-intl'
import {ScrollView, StyleSheet} from 'react-native'
import {PlusSVGIcon} from '@/Component/icons'
import {chatScreenMessages} from '../../conversation/texts'
import {Chip} from '@/Component/texts/Chip'

interface QuoteTagSectionProps {
  tags: readonly string[] | undefined
  onAdd: () => void
}

/** A button to add tags, followed by the quote's tags in one row. */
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
  // Extends the touch area of the small chips by the row's padding, without changing the layout around it.
  bar: {marginVertical: -8},
  row: {columnGap: 8, paddingVertical: 8},
})
