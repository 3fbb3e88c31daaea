import {StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Tag} from '@/Component/texts/Tag'
import {colorTokens} from '@/Component/tokens'
import {conversationListMessages} from '../message-centre/texts'

/** Marks a customer who never signed up. */
export const AnonymousTag = () => (
  <Tag
    size="tiny"
    label={<FormattedMessage {...conversationListMessages.guest} />}
    containerStyle={styles.tag}
    textStyle={styles.text}
  />
)

const styles = StyleSheet.create({
  tag: {marginLeft: 4, flexShrink: 0},
  text: {color: colorTokens.grey50},
})
