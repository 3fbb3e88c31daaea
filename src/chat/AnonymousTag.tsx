import {StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Tag} from '@/Component/Tag'
import {colorTokens} from '@/Component/tokens'

/** Marks a customer who never signed up. */
export const AnonymousTag = () => (
  <Tag
    size="tiny"
    label={<FormattedMessage id="conversationListScreen.guest" defaultMessage="訪客" />}
    containerStyle={styles.tag}
    textStyle={styles.text}
  />
)

const styles = StyleSheet.create({
  tag: {marginLeft: 4},
  text: {color: colorTokens.grey},
})
