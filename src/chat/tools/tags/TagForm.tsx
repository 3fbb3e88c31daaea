import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {Form, useField} from 'react-final-form'
import {FormattedMessage, useIntl} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {noSubscription} from '@/Component/fields/formFields'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {typography} from '@/Component/tokens'
import {useQueryWithError} from '@/core'
import {clock} from '@/platform/clock'
import {getSuggestedTags} from '../requests'
import {Chip} from '@/Component/texts/Chip'
import {SavedTag} from './SavedTag'
import {checkTag} from './tagRules'
import {commonTagMessages, quoteTagMessages} from './texts'

interface TagFormProps {
  tip?: ReactNode
  quoteId: string
  tags: readonly string[]
  /** Resolves with whether the tag was saved. */
  onAdd: (tag: string) => Promise<boolean>
  onDelete: (tag: string) => void
  onClose: () => void
}

export function TagForm({tip, quoteId, tags, onAdd, onDelete, onClose}: TagFormProps) {
  const submit = async ({tag = ''}: TagValues, form: {restart: () => void}) => {
    // The form can restart only after its submission has ended.
    if (await onAdd(tag.trim())) clock.after(0, () => form.restart())
  }
  return (
    <Form<TagValues> subscription={noSubscription} onSubmit={submit}>
      {({handleSubmit}) => (
        <>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
            {tip && <Text style={typography.BodyLight}>{tip}</Text>}
            <View style={styles.newTag}>
              <TagField onSubmit={() => void handleSubmit()} />
              <Button
                color="appColor"
                label={<FormattedMessage {...quoteTagMessages.addTag} />}
                onPress={() => void handleSubmit()}
              />
            </View>
            {tags.length > 0 && (
              <Chips title={<FormattedMessage {...quoteTagMessages.added} />}>
                {tags.map(tag => (
                  <SavedTag key={tag} tag={tag} onDelete={onDelete} />
                ))}
              </Chips>
            )}
            <Suggestions quoteId={quoteId} onAdd={tag => void onAdd(tag)} />
          </ScrollView>
          <FooterButtonWrapper collapseWithKeyboardOpened>
            <Button color="appColor" label={<FormattedMessage {...quoteTagMessages.confirm} />} onPress={onClose} />
          </FooterButtonWrapper>
        </>
      )}
    </Form>
  )
}

interface TagValues {
  tag?: string
}
/** The field subscribes to the form itself, so that a key press re-renders nothing else. */

const TagField = ({onSubmit}: {onSubmit: () => void}) => (
  <TextInputControl
    {...useField<string>('tag', {validate: checkTag, subscription: fieldSubscription})}
    inputProps={{returnKeyType: 'done', onSubmitEditing: onSubmit}}
    label={<FormattedMessage {...quoteTagMessages.addTagLabel} />}
  />
)

const fieldSubscription = {value: true, touched: true, error: true}

function Suggestions({quoteId, onAdd}: {quoteId: string; onAdd: (tag: string) => void}) {
  const {formatMessage} = useIntl()
  const {data, isFetching} = useQueryWithError(['quote-tags', quoteId], () => getSuggestedTags(quoteId), true)
  const suggestions = [
    ...commonTagMessages.map(message => formatMessage(message)),
    ...(Array.isArray(data) ? data : []),
  ]
  return (
    <Chips title={<FormattedMessage {...quoteTagMessages.mostUsed} />}>
      {isFetching ? (
        <EllipsisLoading />
      ) : (
        // Keyed by index, since the pro's own tags may repeat the common ones.
        suggestions.map((tag, index) => <Chip key={index} size="large" label={tag} onPress={() => onAdd(tag)} />)
      )}
    </Chips>
  )
}

const Chips = ({title, children}: {title: ReactNode; children: ReactNode}) => (
  <View style={styles.group}>
    <Text role="heading" style={typography.BodyTitle}>
      {title}
    </Text>
    <View style={styles.chips}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  scroll: {flex: 1},
  content: {padding: 16, paddingTop: 24, rowGap: 24},
  newTag: {rowGap: 16},
  group: {rowGap: 8},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
})
