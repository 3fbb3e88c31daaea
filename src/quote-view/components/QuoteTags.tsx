import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {AddTagModal, removeTag, SavedTag} from '@/chat/tools'
import {PlusSVGIcon} from '@/Component/icons'
import {Chip} from '@/Component/texts/Chip'
import {colorTokens} from '@/Component/tokens'
import {useMutationWithError} from '@/core'
import type {Quote} from '@/leads'

interface QuoteTagsProps {
  quote: Quote
  onChange: (changes: Partial<Quote>) => void
}

/** The pro's private tags for this quote. */
export function QuoteTags({quote, onChange}: QuoteTagsProps) {
  const [isAdding, setIsAdding] = useState(false)
  const show = (quoteTags: string[] = []) => onChange({quoteTags})
  const {mutate, isLoading} = useMutationWithError(async (tag: string) => ({data: await removeTag(quote, tag)}), {
    onSuccess: ({data}) => show(data),
  })
  const remove = (tag: string) => {
    if (!isLoading) mutate(tag)
  }
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.bar}
        contentContainerStyle={styles.row}
      >
        {quote.quoteTags?.map(tag => (
          <SavedTag key={tag} size="tiny" tag={tag} onDelete={remove} />
        ))}
        <Chip
          size="tiny"
          leftIcon={<PlusSVGIcon width={16} height={16} color={colorTokens.grey} />}
          label={<FormattedMessage id="supplier.quoteView.QuoteTags.add" defaultMessage="加標籤" />}
          onPress={() => setIsAdding(true)}
        />
      </ScrollView>
      <AddTagModal
        quote={quote}
        visible={isAdding}
        onClose={() => setIsAdding(false)}
        onChange={show}
        tip={
          <FormattedMessage id="quote.quoteView.quoteAction.addTagTip" defaultMessage="你可添加標籤來分類你的客户" />
        }
      />
    </>
  )
}

const styles = StyleSheet.create({
  // The padding enlarges the touch area of the small chips, and the negative margin makes up for it.
  bar: {flexGrow: 0, marginVertical: -8},
  row: {columnGap: 8, paddingVertical: 8, paddingHorizontal: 16},
})
